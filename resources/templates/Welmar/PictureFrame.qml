import QtQuick
import Caretaker
import "../_tessaroui"

// The frame of full-screen picture viewers. Their templates add a component, which uses the nodes of this
// frame.
Node {
    id: screen
    readonly property bool landscape: width > height
    property alias close: close.button
    property alias target: target
    property alias loading: loading
    property alias caption: caption
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Rectangle { color: Theme.behindPhoto }

    Node {
        id: target
        name: "Picture"
        raycastTarget: false
        Picture {}
    }
    Node {
        id: loading
        name: "Loading"
        raycastTarget: false
        Hippo { width: 32; height: 32; global_FixScale: false }
        RotateLoopHelper {}
        Picture { path: "_svg/arrow-repeat" }
    }
    Node {
        name: "Safe"
        SafeArea {}

        Node {
            id: caption
            name: "Caption"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { left: 16; right: 16; posY: 84; fix_Landscape: true; lan_DPosY: -60; global_FixScale: false }
            ContentSizeFitter { fitHeight: true }
            // Keeps the caption readable on bright photos.
            Rectangle { anchors { fill: parent; margins: -8 } color: Theme.scrim }
            Label { horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap; color: "white" }
        }
        CameraPlate {
            id: close
            name: "Close"
            property string corner: screen.landscape ? "1,0.5" : "0.5,0"
            anchorMin: corner; anchorMax: corner
            Hippo { width: 56; height: 56; posY: 44; fix_Landscape: true; lan_DPosX: -44; lan_DPosY: -44; global_FixScale: false }
            path: "_svg/x-lg"
        }
    }
}
