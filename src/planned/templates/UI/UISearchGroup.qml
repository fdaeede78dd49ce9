import QtQuick
import Caretaker
import "../_tessaroui/Field"

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    UISearchGroup {}

    Keyword {
        name: "Search"
        hint: "[[輸入關鍵字]]"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 12; right: 48; top: 4; bottom: 4 }
    }
    // The search button covers the icon in the input field.
    Node {
        name: "SearchBTN"
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        Hippo { width: 48 }
        Button {}
        Item {}
    }
    Node {
        name: "CloseBTN"
        anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
        Hippo { width: 48 }
        Button { pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            name: "Icon"
            Hippo { width: 20; height: 20 }
            Picture { path: "_svg/x-lg"; color: "white" }
        }
    }
}
