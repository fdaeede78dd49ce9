import QtQuick
import Caretaker

Plate {
    id: plate
    property alias button: button
    property string icon
    property double wide: 44

    Hippo { width: plate.wide; height: 44; global_FixScale: false }
    Button { id: button; pressTint: Theme.pressedOnDark }

    Node {
        name: "Icon"
        raycastTarget: false
        opacity: button.interactable ? 1 : 0.35
        Hippo { width: 22; height: 22; global_FixScale: false }
        Picture { path: "_svg/" + plate.icon; color: "white" }
    }
}
