import QtQuick
import Caretaker

Node {
    name: "Line"
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    sizeDelta: "0,1.5"
    Rectangle { opacity: 0.3 }
}
