import QtQuick
import Caretaker

Node {
    name: "OnOff"
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
    Hippo { width: 80 }
    Button {}
    UIOnOff { background: background; text: text; circle: circle }
    Item {}

    Node {
        id: background
        raycastTarget: false
        Hippo { width: 56; height: 28 }
        Outline { radius: 14 }
        Rectangle {}

        Node {
            id: text
            raycastTarget: false
            Dinosaur { maxSize: 12 }
            Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.HorizontalFit; font.bold: true; color: Theme.primaryText }
        }
        Node {
            id: circle
            raycastTarget: false
            Hippo { width: 22; height: 22 }
            Outline { radius: 11 }
            Rectangle { color: "white" }
        }
    }
}
