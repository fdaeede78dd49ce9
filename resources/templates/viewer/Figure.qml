import QtQuick
import Caretaker

// The figure that the user drags onto the plan. The position of the node is the point at its feet.
Node {
    id: figure
    property alias controller: controller

    name: "Figure"
    anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0.5,0"
    Hippo { width: 56; height: 56; posX: 56; posY: 22; global_FixScale: false }
    CanvasGroup {}
    PointerHandlerCtrl {}
    StickmanController { id: controller; avatar: avatar; arrows: arrows; top: top.button; right: right.button; bottom: bottom.button; left: left.button }
    Item {}

    component Arrow: Node {
        property alias button: arrowButton
        property double turn

        Hippo { width: 44; height: 44; _posX: false; _posY: false; global_FixScale: false }
        Button { id: arrowButton; pressTint: Theme.pressedOnDark }
        Outline { radius: 22; global_FixScale: false }
        Rectangle { color: Qt.alpha(Theme.primaryDark, 0.9) }

        Node {
            raycastTarget: false
            Hippo { width: 20; height: 20; global_FixScale: false }
            Picture { path: "_svg/chevron-up"; color: "white"; rotation: turn }
        }
    }

    Node {
        name: "Arrows"
        anchorMin: "0.5,0"; anchorMax: "0.5,0"
        Hippo { width: 152; height: 152; global_FixScale: false }
        CanvasGroup { id: arrows }

        Arrow { id: top; name: "Top"; anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1" }
        Arrow { id: right; name: "Right"; turn: 90; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5" }
        Arrow { id: bottom; name: "Bottom"; turn: 180; anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,0" }
        Arrow { id: left; name: "Left"; turn: 270; anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5" }
    }
    Node {
        id: avatar
        name: "Avatar"
        raycastTarget: false
        anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,1"
        Hippo { width: 52; height: 52; posY: 52; global_FixScale: false }
        Picture {}
    }
}
