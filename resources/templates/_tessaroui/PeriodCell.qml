import QtQuick
import Caretaker

Node {
    Button {}
    Outline { radius: 6; border: 1 }
    PeriodCell { id: cell; label: label }
    Rectangle {
        color: cell.isOn ? "#00A0F1" : "white"
        border.color: cell.isOn ? color : Theme.outline
    }

    Node {
        id: label
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 4; right: 4 }
        Dinosaur { maxSize: 17 }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: cell.isOn
            color: cell.isOn ? "white" : "black"
        }
    }
}
