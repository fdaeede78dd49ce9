import QtQuick
import Caretaker

Node {
    clip: true
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,1"
    Ui_highlight {}
    Rectangle {}

    Node {
        raycastTarget: false
        anchorMin: "0,1"; anchorMax: "0,1"
        sizeDelta: "80,80"
        Rectangle { radius: width / 2; opacity: 0.2 }
    }
}
