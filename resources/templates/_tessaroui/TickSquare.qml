import QtQuick
import Caretaker

// The square of a tick box.
Node {
    property bool isOn
    property string sign: "_svg/New_Check"
    name: "Box"
    Outline { radius: 5; border: 2 }
    Rectangle { border.color: Theme.strongOutline }

    Node {
        name: "Mark"
        active: isOn
        anchorMin: "0,0"; anchorMax: "1,1"
        Outline { radius: 5 }
        Rectangle { color: Theme.primary }

        Node {
            anchorMin: "0.18,0.18"; anchorMax: "0.82,0.82"
            Picture { path: sign }
        }
    }
}
