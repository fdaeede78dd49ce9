import QtQuick
import Caretaker

// A day or month that can be selected in a calendar.
Node {
    id: look
    property real disc // diameter of the circle behind the selected cell, in points
    property color highlightColor
    property int fontSize: 15
    visible: cell.text !== ""
    Button { pressTint: Theme.pressedOnDark }
    CellCtrl { id: cell }
    Item {}

    Node {
        name: "Mark"
        active: cell.highlight
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 2; right: 2; top: 3; bottom: 3 }
        Outline { radius: 6 }
        Rectangle { color: Theme.raisedOnDark }
    }
    Node {
        name: "Circle"
        active: cell.isSelect
        raycastTarget: false
        Hippo { width: disc; height: disc }
        Outline { radius: disc / 2 }
        Rectangle { color: Theme.secondaryDark }
    }
    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Dinosaur { fontSize: look.fontSize }
        Label {
            horizontalAlignment: Text.AlignHCenter
            font.bold: cell.isSelect
            text: cell.text
            color: cell.highlight ? highlightColor : "white"
        }
    }
}
