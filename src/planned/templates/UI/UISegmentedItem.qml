import QtQuick
import Caretaker

Node {
    LayoutElement { preferredWidth: 0 } // all segments have equal widths
    Toggle { id: toggle; pressTint: Theme.pressedOnDark }
    Outline { radius: 6 }
    UISegmentedItem {}
    Rectangle { color: toggle.isOn ? "white" : "transparent" }
    // The touch area covers the whole height of the bar that contains the segments.
    Item { anchors { fill: parent; topMargin: -parent.height / 4; bottomMargin: -parent.height / 4 } }

    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 3; right: 3 }
        Dinosaur { maxSize: 15 }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: toggle.isOn
            color: toggle.isOn ? Theme.primaryText : Theme.quietOnDark
        }
    }
}
