import QtQuick
import Caretaker

Node {
    Toggle { id: toggle }
    UISearchItem {}
    Outline { radius: 6; border: 1 }
    Dinosaur { maxSize: 15 }
    // The touch area includes the gaps between the chips.
    Item { x: -parent.height / 10; y: -parent.height / 20; width: parent.width - 2 * x; height: parent.height - 2 * y }
    Rectangle {
        color: toggle.isOn ? Theme.primary : "white"
        border.color: toggle.isOn ? color : Theme.outline
    }
    Label {
        anchors { fill: parent; leftMargin: height / 4; rightMargin: anchors.leftMargin }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        elide: Text.ElideRight
        font.bold: toggle.isOn
        color: toggle.isOn ? "white" : "black"
    }
}
