import QtQuick
import Caretaker

Node {
    Hippo { width: 44; height: 44 }
    Toggle { pressTint: "transparent" }
    UIColorPicker {}
    Item { anchors.fill: parent }

    Node {
        name: "Swatch"
        Hippo { width: 24; height: 24 }
        Outline { radius: 12; border: 2 }
        Rectangle { anchors.fill: parent; border.color: "white" }
    }
}
