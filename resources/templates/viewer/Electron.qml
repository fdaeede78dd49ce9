import QtQuick
import Caretaker

// The position of the node is that of the electron.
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
