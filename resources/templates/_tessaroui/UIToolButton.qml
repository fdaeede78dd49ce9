import QtQuick
import Caretaker

Node {
    Hippo { width: 76; height: 56 }
    Button { id: button; pressTint: Theme.pressedOnDark }
    Outline { radius: 7 }
    UIToolButton { icon: icon; label: label }
    Rectangle { color: "transparent" }

    Node {
        id: icon
        name: "Icon"
        opacity: button.interactable ? 1 : 0.45
        anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
        Hippo { width: 22; height: 22; posY: -7 }
        Picture {}
    }
    Node {
        id: label
        name: "Text"
        opacity: button.interactable ? 1 : 0.45
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { left: 2; right: 2; height: 18; posY: 6 }
        Dinosaur { maxSize: 12 }
        Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; color: "white" }
    }
}
