import QtQuick
import Caretaker

// The texts are direct children of the row to save nodes, because a group may have hundreds of rows.
Node {
    Ui_detail_content { left: left; right: right; line: line }
    Item {}
    Label {
        id: left
        width: parent.width * 0.4
        verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap; elide: Text.ElideRight; maximumLineCount: 2
        font.pixelSize: 24; color: Theme.quietOnDark
    }
    Label {
        id: right
        x: left.width; width: parent.width - x
        verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap; elide: Text.ElideRight; maximumLineCount: 2
        font.pixelSize: 24; color: "white"
    }
    Rectangle { id: line; anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 25 } height: 1.5; color: Qt.alpha(Theme.quietOnDark, 0.2) }
}
