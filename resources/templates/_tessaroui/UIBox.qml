import QtQuick
import Caretaker

Node {
    clip: true
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    GridLayoutGroup {}
    CanvasGroup {}
    UIBox {}
}
