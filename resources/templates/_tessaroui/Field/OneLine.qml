import QtQuick
import Caretaker

// The text of a single-line input field. If it is too long, it ends with "…", except during editing.
Node {
    property alias input: input
    readonly property bool shortened: !input.activeFocus && input.contentWidth > width

    name: "Text"
    raycastTarget: false // the box takes the taps, whichever of the two texts is visible
    clip: true
    LayoutElement { preferredWidth: 0 } // typing doesn't take room from the label
    Dinosaur { fontSize: 15 }
    TextInput {
        id: input
        rightPadding: font.pixelSize / 7 // for the cursor behind the last letter
        verticalAlignment: TextInput.AlignVCenter
        activeFocusOnPress: false
        opacity: shortened ? 0 : 1
        color: Theme.primaryText
        selectionColor: Theme.secondaryLight
        selectedTextColor: color
        cursorDelegate: Caret {}
        containmentMask: shown.item?.letters ?? null // a tap on "…" counts as one beside the text
    }
    Loader {
        id: shown
        anchors.fill: parent
        visible: shortened
        active: shortened
        sourceComponent: Text {
            property alias letters: letters // without "…"
            verticalAlignment: Text.AlignVCenter
            textFormat: Text.PlainText
            elide: Text.ElideRight
            text: input.displayText
            font: input.font
            color: input.color

            TextMetrics { id: dots; font: input.font; text: "…" }
            Item { id: letters; width: parent.contentWidth - dots.advanceWidth; height: parent.height }
        }
    }
}
