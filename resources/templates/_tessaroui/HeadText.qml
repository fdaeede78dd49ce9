import QtQuick
import Caretaker

// A text button at the right end of a sheet's head, for example to confirm.
Node {
    property alias text: label.text
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
    Hippo { width: 88; global_FixScale: false }
    Button { id: button; pressTint: Theme.pressedOnDark }
    Translator {}
    Dinosaur { maxSize: 15; global_FixScale: false }
    Item {}
    Label {
        id: label
        anchors { fill: parent; rightMargin: height * 0.3 }
        horizontalAlignment: Text.AlignRight
        fontSizeMode: Text.Fit
        font.bold: true
        color: button.interactable ? "white" : Theme.disabledOnDark
    }
}
