import QtQuick
import Caretaker

// The close button at the lower edge of full-screen panels.
Node {
    name: "Close"
    anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,0"
    Hippo { width: 160; height: 48; posY: 56; fix_Landscape: true; lan_DPosY: -44 }
    Button { pressTint: Theme.pressedOnDark }
    Outline { radius: 8; border: 1 }
    Translator {}
    Dinosaur { fontSize: 16 }
    Rectangle { color: "transparent"; border.color: "white" }
    Label {
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        font.bold: true
        color: "white"
        text: "[[關閉]]"
    }
}
