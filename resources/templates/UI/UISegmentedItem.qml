import QtQuick
import Caretaker

Node {
    LayoutElement { preferredWidth: 0 } // all have equal widths
    Toggle { id: toggle; pressTint: Theme.pressedOnDark }
    Outline { radius: 6 }
    UISegmentedItem {}
    Rectangle { anchors.fill: parent; color: toggle.isOn ? "white" : "transparent" }
    // Accepts touches on the whole height of the bar.
    Item { anchors { fill: parent; topMargin: -parent.height / 4; bottomMargin: -parent.height / 4 } }

    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 3; right: 3 }
        Dinosaur { maxSize: 15 }
        Label {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: toggle.isOn
            color: toggle.isOn ? Theme.primaryText : Theme.quietOnDark
        }
    }
}
