import QtQuick
import Caretaker

Node {
    Hippo { height: 48 }
    Button {}
    UIItemToggle {}
    Rectangle {}

    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16; right: 36 }
        Dinosaur { fontSize: 15 }
        Label { elide: Text.ElideRight; color: Theme.primaryText }
    }
    Node {
        name: "Check"
        active: false
        raycastTarget: false
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        Hippo { width: 18; height: 18; posX: -12 }
        Picture { path: "_svg/New_Check"; color: Theme.primary }
    }
}
