import QtQuick
import Caretaker

// An icon button with a background.
Node {
    property alias picture: picture.path
    property alias ground: plate.color
    property alias button: button
    property double iconSize: 32

    sizeDelta: "70,70"
    CanvasGroup {}
    Button { id: button; pressTint: Theme.pressedOnDark }
    Rectangle { id: plate; color: "transparent"; radius: 10 }

    Node {
        raycastTarget: false
        sizeDelta: Qt.point(iconSize, iconSize)
        Picture { id: picture; color: "white" }
    }
}
