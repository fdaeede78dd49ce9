import QtQuick

Rectangle {
    visible: parent.cursorVisible
    width: parent.cursorRectangle.height / 11
    color: "#005E93"
}
