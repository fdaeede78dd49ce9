import QtQuick
import Caretaker

Node {
    clip: true
    anchorMin: "0,0"; anchorMax: "1,1"
    PageGrid {}
    CanvasGroup {}
    UIPages {}
}
