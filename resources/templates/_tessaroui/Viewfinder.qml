import QtQuick
import Caretaker

// The live picture with a frame that says where to hold the label.
Node {
    property alias scanner: scanner
    anchorMin: "0,0"; anchorMax: "1,1"
    ScannerView { id: scanner; view: picture }
    Rectangle { anchors.fill: parent; color: "#0C2B3D" }
    CameraView { id: picture; anchors.fill: parent }

    Node {
        name: "Frame"
        raycastTarget: false
        anchorMin: "0.5,0.55"; anchorMax: "0.5,0.55"
        Hippo { width: 240; height: 240; global_FixScale: false }
        Outline { radius: 14; border: 3; global_FixScale: false }
        Rectangle { anchors.fill: parent; color: "transparent"; border.color: "white" }
    }
}
