import QtQuick
import Caretaker

// The shadow that a toolbar casts on the page: above the toolbar, or to its left in landscape orientation.
Rectangle {
    property bool landscape
    gradient: Gradient {
        orientation: landscape ? Gradient.Horizontal : Gradient.Vertical
        GradientStop { position: 0; color: Qt.alpha(Theme.primaryDark, 0) }
        GradientStop { position: 1; color: Qt.alpha(Theme.primaryDark, 0.18) }
    }
}
