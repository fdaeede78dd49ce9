import QtQuick
import Caretaker

// A dot that marks a point of the building. The node is centred on this point.
Node {
    property alias electron: electron

    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "0,0"
    Hippo { width: 30; height: 30; _posX: false; _posY: false; global_FixScale: false }
    CanvasGroup {}
    ElectronCtrl { id: electron }
    Outline { radius: 15; global_FixScale: false }
    Rectangle {}
}
