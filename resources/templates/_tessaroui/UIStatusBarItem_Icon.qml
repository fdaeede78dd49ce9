import QtQuick
import Caretaker

Node {
    Hippo { width: 44; height: 48; global_FixScale: false }
    CanvasGroup { id: group }
    Button { pressTint: Theme.pressedOnDark }
    UIStatusBarItem_Icon { icon: icon; redDot: redDot }
    Item {}

    Node {
        anchorMin: "0,0"; anchorMax: "1,1"

        Node {
            id: icon
            name: "Icon"
            opacity: group.interactable ? 1 : 0.45
            Hippo { width: 22; height: 22; global_FixScale: false }
            Picture {}

            Node {
                id: redDot
                name: "RedDot"
                anchorMin: "1,1"; anchorMax: "1,1"
                Hippo { width: 13; height: 13; posX: -1; posY: -1; global_FixScale: false }
                CanvasGroup {}
                Outline { radius: 6.5; border: 2; global_FixScale: false }
                Rectangle { color: Theme.badge; border.color: Theme.primaryDark }
            }
        }
    }
}
