import QtQuick
import Caretaker

// The base of the rows in the viewer's menu. Their content is declared directly in it.
Node {
    Hippo { height: 48 }
    Rectangle { anchors.fill: parent }
}
