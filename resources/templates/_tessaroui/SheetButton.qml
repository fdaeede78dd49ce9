import QtQuick
import Caretaker

// Closes a sheet from its lower edge.
Node {
    property alias text: label.text
    property alias textColor: label.color
    property alias color: plate.color
    property alias interactable: button.interactable
    Button { id: button }
    Translator {}
    Dinosaur { minSize: 8; maxSize: 17 }
    Rectangle { id: plate; anchors.fill: parent }
    Label { id: label; anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: "#0F1E27" }
    Binding { target: plate; property: "color"; value: "#E3E7EA"; when: !button.interactable }
    Binding { target: label; property: "color"; value: "#8B979E"; when: !button.interactable }
}
