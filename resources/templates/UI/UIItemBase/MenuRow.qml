import QtQuick
import Caretaker

// What the rows of the viewer's menu have in common. What they show stands in it by itself.
Node {
    Hippo { height: 48 }
    Rectangle { anchors.fill: parent }
}
