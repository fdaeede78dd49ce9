import QtQuick
import Caretaker

Node {
    CanvasGroup {}
    Button {}
    UISupperButton { icon: icon }
    Item { anchors { fill: parent; margins: -parent.height / 6 } }

    Node {
        name: "Plate"
        raycastTarget: false
        anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"
        Hippo { width: 32; height: 32 }
        Outline { radius: 16; border: 0.67 }
        Rectangle { border.color: Theme.strongOutline }

        Node {
            id: icon
            name: "Icon"
            raycastTarget: false
            anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"
            Hippo { width: 18; height: 18 }
            Picture { color: Theme.primary }
        }
    }
}
