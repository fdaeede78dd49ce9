import QtQuick
import Caretaker

Node {
    Hippo { height: 1 }
    UILine {}
    Rectangle {}

    Node {
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16 }
        Rectangle { color: Theme.rowLine }
    }
}
