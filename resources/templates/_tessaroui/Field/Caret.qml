import QtQuick

Rectangle {
    visible: parent.cursorVisible
    width: parent.cursorRectangle.height / 11
    color: Theme.primary
}
