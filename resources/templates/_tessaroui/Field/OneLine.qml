import QtQuick
import Caretaker

// The text of a single-line input field. If it is too long, it ends with "…", except during editing.
Node {
    property alias input: input
    readonly property bool shortened: !input.activeFocus && input.contentWidth > width

    name: "Text"
    clip: true
    LayoutElement { preferredWidth: 0 } // typing doesn't take room from the label
    Dinosaur { fontSize: 15 }
    TextInput {
        id: input
        verticalAlignment: TextInput.AlignVCenter
        activeFocusOnPress: false
        opacity: shortened ? 0 : 1
        color: Theme.primaryText
        selectionColor: Theme.secondaryLight
        selectedTextColor: color
        cursorDelegate: Caret {}
    }
    Loader {
        anchors.fill: parent
        visible: shortened
        active: shortened
        sourceComponent: Text {
            verticalAlignment: Text.AlignVCenter
            textFormat: Text.PlainText
            elide: Text.ElideRight
            text: input.displayText
            font: input.font
            color: input.color
        }
    }
}
