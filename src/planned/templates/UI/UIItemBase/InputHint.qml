import QtQuick
import Caretaker

// The placeholder text of an empty input field.
Node {
    property var input

    name: "Placeholder"
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,1"
    LayoutElement { ignoreLayout: true }
    Hippo { left: 9; right: 9 }
    Dinosaur { maxSize: 15 }
    Label { fontSizeMode: Text.HorizontalFit; elide: Text.ElideRight; visible: !input.text && !input.preeditText; color: Theme.placeholder }
}
