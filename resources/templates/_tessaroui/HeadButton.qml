import QtQuick
import Caretaker

// An icon button at the left or right end of a sheet's head.
Node {
    property alias path: icon.path
    property bool atRight
    anchorMin: atRight ? "1,0" : "0,0"; anchorMax: atRight ? "1,1" : "0,1"; pivot: atRight ? "1,0.5" : "0,0.5"
    Hippo { width: 56; global_FixScale: false }
    Button { pressTint: Theme.pressedOnDark }
    Item {}

    Node {
        name: "Icon"
        Hippo { width: 22; height: 22; global_FixScale: false }
        Picture { id: icon; color: "white" }
    }
}
