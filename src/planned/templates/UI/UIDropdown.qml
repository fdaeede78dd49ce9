import QtQuick
import Caretaker

Node {
    Hippo { height: 48 }
    Button {}
    UIDropdown { label: label; arrow: arrow }
    Rectangle {}

    Node {
        id: label
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16; right: 48 }
        Dinosaur { fontSize: 15 }
        Label { verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
    }
    Node {
        id: arrow
        name: "Arrow"
        raycastTarget: false
        rotation: 90
        anchorMin: "1,0.5"; anchorMax: "1,0.5"
        Hippo { width: 18; height: 18; posX: -24 }
        Picture { path: "_svg/New_ArrowR"; color: Theme.primary }
    }
}
