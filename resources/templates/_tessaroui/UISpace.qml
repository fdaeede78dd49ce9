import QtQuick
import Caretaker

Node {
    anchorMin: "0,1"; anchorMax: "1,1"
    Hippo { height: 12 }
    UISpace {}
    Rectangle { color: "transparent" }
}
