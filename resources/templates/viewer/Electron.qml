import QtQuick
import Caretaker

// Its own place is the point at which it stands.
Node {
    property alias electron: electron

    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "0,0"
    Hippo { width: 30; height: 30; _posX: false; _posY: false; global_FixScale: false }
    CanvasGroup {}
    ElectronCtrl { id: electron }
    Outline { radius: 15; global_FixScale: false }
    Rectangle { anchors.fill: parent }
}
