import QtQuick
import Caretaker

Node {
    GridLayoutGroup { childAlignment: GridLayoutGroup.MiddleCenter }
    ToggleGroup {}
    UISwitch { track: track }

    Node {
        id: track
        name: "Track"
        LayoutElement { ignoreLayout: true }
        Outline { radius: 8; global_FixScale: false }
        Rectangle { anchors { fill: parent; margins: -radius / 4 } color: Theme.well }
    }
}
