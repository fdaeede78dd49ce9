import QtQuick
import Caretaker

Node {
    visible: cell.day > 0
    Button { pressTint: "#24FFFFFF" }
    DayCell { id: cell }
    Item { anchors.fill: parent }

    Node {
        name: "Mark"
        active: cell.isHighlight
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 2; right: 2; top: 3; bottom: 3 }
        Outline { radius: 6 }
        Rectangle { anchors.fill: parent; color: "#1A4055" }
    }
    Node {
        name: "Circle"
        active: cell.isSelected
        raycastTarget: false
        Hippo { width: 36; height: 36 }
        Outline { radius: 18 }
        ColorRainbow { colorKey: ColorRainbow.SecondaryDarkColor }
        Rectangle { anchors.fill: parent }
    }
    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Dinosaur { fontSize: 15 }
        Label {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            font.bold: cell.isSelected
            text: cell.day
            color: cell.isHighlight ? "#00FF00" : "white"
        }
    }
}
