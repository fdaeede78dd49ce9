import QtQuick
import Caretaker

Rectangle {
    visible: parent.cursorVisible
    width: parent.cursorRectangle.height / 11
    color: Theme.primary
}
