import QtQuick
import Caretaker

Node {
    raycastTarget: false
    anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
    ContentSizeFitter { fitWidth: true; fitHeight: true }
    Dinosaur { fontSize: 20 }
    Label { font.bold: true; color: "white" }
}
