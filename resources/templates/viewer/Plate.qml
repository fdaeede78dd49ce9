import QtQuick
import Caretaker

// The background of the viewer's controls.
Node {
    property real cover: 0.9

    Outline { radius: 6; global_FixScale: false }
    Rectangle { color: Qt.alpha(Theme.primaryDark, cover) }
}
