import QtQuick
import Caretaker

Node {
    Hippo { height: 40 }
    Toggle { id: toggle; pressTint: Theme.pressedOnDark }
    UIToggle {}
    Item {}

    Node {
        name: "Plate"
        visible: toggle.isOn
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { top: 1; bottom: 1 }
        Outline { radius: 6 }
        Rectangle { color: Theme.secondary }

        Node {
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 6 }
            Outline { radius: 6 }
            Rectangle { anchors { fill: parent; leftMargin: -radius } }
        }
    }
    Node {
        name: "Text"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 12; right: 12 }
        Dinosaur { maxSize: 15 }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: toggle.isOn
            color: toggle.isOn ? Theme.primaryText : "#D5E0E6"
        }
    }
}
