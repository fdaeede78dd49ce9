import QtQuick
import Caretaker

Node {
    Button {}
    Dinosaur { fontSize: 11; global_FixScale: false }
    Rectangle { anchors { fill: parent; rightMargin: 1; bottomMargin: 1 } }
    Text {
        anchors { fill: parent; leftMargin: height / 3 }
        verticalAlignment: Text.AlignVCenter
        textFormat: Text.PlainText
    }
}
