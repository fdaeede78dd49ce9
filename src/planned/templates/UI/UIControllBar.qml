import QtQuick
import Caretaker

Node {
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    Hippo { height: 44; _posY: false; fixScale: true }
    CanvasGroup {}
    UIControllBar {}
    Rectangle { color: Theme.primaryDark }
}
