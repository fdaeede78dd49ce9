import QtQuick
import Caretaker

Node {
    Hippo { height: 1 }
    UILine {}

    Node {
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { color: Theme.sectionLine }
    }
}
