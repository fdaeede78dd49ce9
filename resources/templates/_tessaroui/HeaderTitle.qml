import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    raycastTarget: false
    CanvasGroup {}
    Dinosaur { maxSize: 17; global_FixScale: false }
    Label {
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        elide: Text.ElideRight
        font.bold: true
        color: "white"
    }
}
