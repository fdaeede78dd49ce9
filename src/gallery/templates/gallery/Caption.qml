import QtQuick
import Caretaker

Node {
    Hippo { height: 26; global_FixScale: false }
    Dinosaur { fontSize: 12; global_FixScale: false }
    Text {
        anchors { fill: parent; leftMargin: height / 4 }
        verticalAlignment: Text.AlignVCenter
        textFormat: Text.PlainText
        color: Theme.badge
    }
}
