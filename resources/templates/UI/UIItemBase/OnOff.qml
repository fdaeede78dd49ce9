import QtQuick
import Caretaker

Node {
    property alias part: toggle
    name: "OnOff"
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
    Hippo { width: 80 }
    Button {}
    UIOnOff { id: toggle }
    Item { anchors.fill: parent }

    component Side: Node {
        id: side
        property alias text: label.text
        property alias color: ground.color
        property string knob // where it stands
        raycastTarget: false
        anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"
        Hippo { width: 56; height: 28 }
        Outline { radius: 14 }
        Rectangle { id: ground; anchors.fill: parent }
        Text {
            id: label
            anchors { verticalCenter: parent.verticalCenter; horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: (knob === "1,0.5" ? -1 : 1) * parent.width * 0.2 }
            font { bold: true; pixelSize: Math.max(1, parent.height * 0.42) }
            color: "#0F1E27"
        }

        Node {
            name: "Circle"
            raycastTarget: false
            anchorMin: side.knob; anchorMax: side.knob; pivot: side.knob
            Hippo { width: 28; height: 28 }
            Outline { radius: 14; border: 3 }
            Rectangle { anchors.fill: parent; color: "white"; border.color: side.color }
        }
    }
    Side { name: "On"; active: toggle.isOn; text: "ON"; color: "#36FF8B"; knob: "1,0.5" }
    Side { name: "Off"; active: !toggle.isOn; text: "OFF"; color: "#C8C8C8"; knob: "0,0.5" }
}
