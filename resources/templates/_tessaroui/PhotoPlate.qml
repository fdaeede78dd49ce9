import QtQuick
import Caretaker

// A small button in a corner of a photo.
Node {
    property alias path: icon.path
    property alias button: button
    property real iconSize: 17
    property bool above
    anchorMin: above ? "1,1" : "1,0"; anchorMax: above ? "1,1" : "1,0"
    Hippo { width: 44; height: 44; posX: -18; posY: above ? -18 : 18 }
    Button { id: button; plate: plate; pressTint: Theme.pressedOnDark }
    Item {}

    Node {
        id: plate
        name: "Plate"
        raycastTarget: false
        Hippo { width: 28; height: 28 }
        Outline { radius: 6 }
        Rectangle { color: Qt.alpha(Theme.primaryDark, 0.86) }

        Node {
            name: "Icon"
            raycastTarget: false
            Hippo { width: iconSize; height: iconSize }
            Picture { id: icon }
        }
    }
}
