import QtQuick
import Caretaker

Node {
    Toggle { id: toggle }
    Outline { radius: 6; global_FixScale: false }
    UISwitchItem { label: label }
    Rectangle { color: toggle.isOn ? Theme.secondary : "transparent" }
    // The touch area covers the whole height of the strip that contains the tabs.
    Item { anchors { fill: parent; topMargin: -parent.height / 3; bottomMargin: -parent.height / 3 } }

    Node {
        id: label
        name: "Text"
        raycastTarget: false
        // The text of an unselected tab is scaled down, and can therefore use a wider box.
        anchorMin: toggle.isOn ? "0,0" : "-0.17,0"; anchorMax: toggle.isOn ? "1,1" : "1.17,1"
        scale: toggle.isOn ? 1 : 0.7
        Hippo { left: 3; right: 3; global_FixScale: false }
        Dinosaur { minSize: 8; maxSize: 17; global_FixScale: false }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: toggle.isOn
            color: toggle.isOn ? "white" : "black"
        }
    }
}
