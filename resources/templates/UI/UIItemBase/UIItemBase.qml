import QtQuick
import Caretaker

Node {
    Hippo { height: 48 }
    Button {}
    UIItemBase {}
    Rectangle {}

    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16; right: 32 }
        Dinosaur { fontSize: 15 }
        Label { elide: Text.ElideRight; color: Theme.primaryText }
    }
}
