import QtQuick
import Caretaker

// What the controls of the viewer stand on.
Node {
    Outline { radius: 6; global_FixScale: false }
    Rectangle { anchors.fill: parent; color: Qt.alpha(Theme.primaryDark, 0.9) }
}
