import QtQuick

// The shadow that a toolbar throws on the page: upward, or to the left in landscape.
Rectangle {
    property bool landscape
    gradient: Gradient {
        orientation: landscape ? Gradient.Horizontal : Gradient.Vertical
        GradientStop { position: 0; color: "#000C2B3D" }
        GradientStop { position: 1; color: "#2E0C2B3D" }
    }
}
