import QtQuick
import Caretaker

Node {
    Hippo { height: 1 }
    UILine { rule: Theme.sectionLine }
    Rectangle { anchors.fill: parent }

    Node {
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16 }
        Rectangle { anchors.fill: parent; color: Theme.rowLine }
    }
}
