import QtQuick
import Caretaker

// An icon button for dark backgrounds, such as the camera's picture.
Node {
    property alias path: icon.path
    property alias color: plate.color
    property alias button: button
    Button { id: button; pressTint: Theme.pressedOnDark }
    Outline { radius: 10; global_FixScale: false }
    Rectangle { id: plate; color: Theme.raisedOnDark }

    Node {
        name: "Icon"
        raycastTarget: false
        Hippo { width: 22; height: 22; global_FixScale: false }
        Picture { id: icon }
    }
}
