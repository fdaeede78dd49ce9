import QtQuick
import Caretaker

Node {
    Hippo { width: 1; height: 32 }
    Rectangle { anchors.fill: parent; color: Theme.lineOnDark }
}
