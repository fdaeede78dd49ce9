import QtQuick
import Caretaker

Node {
    Toggle { id: toggle }
    UISearchItem { id: chip }
    Outline { radius: 6; border: 1 }
    Dinosaur { fontSize: 15 }
    // Fingers that meet the gap between two chips.
    Item { x: -parent.height / 10; y: -parent.height / 20; width: parent.width - 2 * x; height: parent.height - 2 * y }
    Rectangle {
        anchors.fill: parent
        color: toggle.isOn ? chip.primary : "white"
        border.color: toggle.isOn ? color : "#7C8A93"
    }
    Label {
        anchors { fill: parent; leftMargin: height / 4; rightMargin: anchors.leftMargin }
        horizontalAlignment: Text.AlignHCenter
        elide: Text.ElideRight
        font.bold: toggle.isOn
        color: toggle.isOn ? "white" : "black"
    }
}
