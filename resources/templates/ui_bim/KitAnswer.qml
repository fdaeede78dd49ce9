import QtQuick
import Caretaker

// One of two answers.
Node {
    property alias toggle: toggle
    property alias picture: picture.path

    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    sizeDelta: "70,70"
    Toggle { id: toggle; pressTint: "#24FFFFFF" }
    Rectangle { anchors { fill: parent; margins: 9 } radius: 10; color: toggle.isOn ? "#25C8FF" : "#1A4055" }

    Node {
        raycastTarget: false
        sizeDelta: "28,28"
        Picture { id: picture; anchors.fill: parent; color: toggle.isOn ? "#0C2B3D" : "#A9BBC6" }
    }
}
