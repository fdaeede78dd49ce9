import QtQuick
import Caretaker

// The shadow of a toolbar on the page: above it, or to its left in landscape orientation.
Rectangle {
    property bool landscape
    gradient: Gradient {
        orientation: landscape ? Gradient.Horizontal : Gradient.Vertical
        GradientStop { position: 0; color: Qt.alpha(Theme.primaryDark, 0) }
        GradientStop { position: 1; color: Qt.alpha(Theme.primaryDark, 0.18) }
    }
}
