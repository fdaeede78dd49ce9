import QtQuick
import Caretaker

// Aligned with the first line of the field.
Node {
    Dinosaur { fontSize: 15 }
    LineRoom { height: 30 }
    Label { anchors.fill: parent; wrapMode: Text.Wrap }
}
