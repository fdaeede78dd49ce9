import QtQuick
import Caretaker

Node {
    name: "Scrollbar"
    raycastTarget: false
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
    Hippo { width: 4; posX: -2; top: 4; bottom: 4; global_FixScale: false }
    CanvasGroup { alpha: 0 }
    ScrollbarHelper { handle: handle }

    Node {
        id: handle
        name: "Handle"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { radius: width / 2; color: Qt.alpha(Theme.secondaryText, 0.45) }
    }
}
