import QtQuick
import Caretaker

Node {
    Hippo { width: 44; height: 44; global_FixScale: false }
    Toggle { pressTint: "transparent" }
    UIColorPicker {}
    Item {}

    Node {
        name: "Swatch"
        Hippo { width: 24; height: 24; global_FixScale: false }
        Outline { radius: 12; border: 2; global_FixScale: false }
        Rectangle { border.color: "white" }
    }
}
