import QtQuick
import Caretaker

// The label of an input field. It is aligned with the field's first line.
Node {
    Dinosaur { fontSize: 15 }
    LineRoom { height: 30 }
    Label { wrapMode: Text.Wrap }
}
