import QtQuick
import Caretaker

// Its first line stands beside the field's.
Node {
    Dinosaur { fontSize: 15 }
    LineRoom { height: 30 }
    Label { anchors.fill: parent; wrapMode: Text.Wrap }
}
