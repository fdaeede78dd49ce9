import QtQuick
import Caretaker

Node {
    anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"
    Hippo { width: 280; height: 220 }
    Button {}
    Outline { radius: 12 }
    ResizeWin { text: text; circle: circle; slider: slider }
    Rectangle { color: Theme.primaryDark }

    Node {
        id: text
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { bottom: 60 }
        Label { text: "Aa"; horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; color: "white" }
    }
    Node {
        id: circle
        name: "Circle"
        raycastTarget: false
        anchorMin: "0.5,0.64"; anchorMax: "0.5,0.64"
        Rectangle { radius: width / 2; color: "white" }
    }
    Node {
        name: "Slider"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { left: 32; right: 32; height: 44; posY: 8 }
        Slider { id: slider; handle: handle }
        Item { anchors { fill: parent; leftMargin: -parent.height / 2; rightMargin: -parent.height / 2 } }

        Node {
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "1,0.5"
            Hippo { height: 4 }
            Outline { radius: 2 }
            Rectangle { color: Theme.strongOutline }
        }
        Node {
            id: handle
            name: "Handle"
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "0,0.5"
            Hippo { width: 24; height: 24 }
            Outline { radius: 12 }
            Rectangle { color: "white" }
        }
    }
}
