import QtQuick
import Caretaker

Node {
    raycastTarget: false
    Hippo { width: 30; height: 30; _posX: false; _posY: false; global_FixScale: false }
    PointCtrl { wave: wave; point: point }

    Node {
        id: wave
        name: "Wave"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Outline { radius: 15; global_FixScale: false }
        Rectangle { color: Qt.alpha(Theme.secondary, 0.35) }
    }
    Node {
        id: point
        name: "Point"
        raycastTarget: false
        Hippo { width: 10; height: 10; global_FixScale: false }
        Outline { radius: 5; border: 1.5; global_FixScale: false }
        Rectangle { color: Theme.secondaryDark; border.color: "white" }
    }
}
