import QtQuick
import Caretaker

Node {
    name: "Goto"
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 44; height: 88; posX: -10; _posY: false; global_FixScale: false }
    CanvasGroup { alpha: 0 }
    UIGotoCtrl {}
    Outline { radius: 10; global_FixScale: false }
    Rectangle { color: Theme.primaryDark }

    component End: Node {
        id: end
        property string icon
        Hippo { global_FixScale: false }
        Button { pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            raycastTarget: false
            Hippo { width: 20; height: 20; global_FixScale: false }
            Picture { path: "_svg/" + end.icon; color: "white" }
        }
    }
    End { name: "Top"; icon: "chevron-up"; anchorMin: "0,0.5"; anchorMax: "1,1" }
    End { name: "Bottom"; icon: "chevron-down"; anchorMin: "0,0"; anchorMax: "1,0.5" }
}
