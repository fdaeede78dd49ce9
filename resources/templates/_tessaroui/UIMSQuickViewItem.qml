import QtQuick
import Caretaker

Node {
    LayoutElement {}
    Hippo { width: 103; height: 22 }
    Outline { radius: 3 }
    UIMSQuickViewItem {}
    Rectangle {
        id: plate
        // True for states without records. Their tags are grey.
        readonly property bool grey: color.hsvSaturation < 0.05
        color: "#BEBCBC"
    }

    Node {
        name: "Text"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 6; right: 1; top: 1; bottom: 1 }
        Dinosaur { maxSize: 12 }
        Outline { radius: 2 }
        Rectangle {}
        Label {
            anchors { fill: parent; leftMargin: parent.height / 20; rightMargin: anchors.leftMargin }
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            elide: Text.ElideRight
            font.bold: !plate.grey
            color: plate.grey ? Theme.secondaryText : Theme.primaryText
        }
    }
}
