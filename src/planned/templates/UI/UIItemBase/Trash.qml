import QtQuick
import Caretaker

Node {
    name: "Trash"
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 44; height: 44 }
    Button {}
    Outline { radius: 8 }
    Rectangle { color: Qt.alpha(Theme.primaryDark, 0.8) }

    Node {
        raycastTarget: false
        anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"
        Hippo { width: 20; height: 20 }
        Picture { path: "_svg/New_Trash" }
    }
}
