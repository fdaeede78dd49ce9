import QtQuick
import Caretaker

Node {
    name: "RedDot"
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "0,0"
    Hippo { width: 16; height: 16; _posX: false; _posY: false; global_FixScale: false }
    Outline { radius: 8; border: 2; global_FixScale: false }
    Rectangle { color: Theme.badge; border.color: "white" }
}
