import QtQuick
import Caretaker

// The camera's picture, with a frame that shows where to hold the label to scan.
Node {
    property alias scanner: scanner
    anchorMin: "0,0"; anchorMax: "1,1"
    ScannerView { id: scanner; view: picture }
    Rectangle { color: Theme.primaryDark }
    CameraView { id: picture }

    // Darkens the area outside the frame, because a white frame isn't visible on a white label.
    Item {
        clip: true
        Rectangle {
            readonly property real far: Math.max(parent.width, parent.height)
            x: room.x + frame.x - far; y: room.y + frame.y - far
            width: frame.width + 2 * far; height: frame.height + 2 * far
            radius: edge.radius + far
            color: "transparent"
            border { width: far; color: Qt.alpha(Theme.scrim, 0.4) }
        }
    }

    Node {
        id: room
        name: "Room"
        raycastTarget: false
        anchorMin: "0.17,0.1"; anchorMax: "0.83,0.9"

        Node {
            id: frame
            name: "Frame"
            raycastTarget: false
            AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
            Outline { radius: 14; border: 3; global_FixScale: false }
            Rectangle { id: edge; color: "transparent"; border.color: "white" }
        }
    }
}
