import QtQuick
import Caretaker

Node {
    property alias toolbox: box
    Toolbox { id: box; shadow: shadow }

    Node {
        id: shadow
        name: "Shadow"
        raycastTarget: false
        ToolbarShade { landscape: box.landscape }
    }
    Node {
        name: "Ground" // the background extends beyond the safe area to the edges of the screen
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { anchors { fill: parent; bottomMargin: -parent.height; rightMargin: -parent.width } color: Theme.primaryDark }
    }
    Node {
        name: "Tabs"
        MyToggleGroup {}
    }
}
