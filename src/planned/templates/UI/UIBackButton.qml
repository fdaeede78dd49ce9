import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
    Hippo { width: 48; global_FixScale: false }
    Button { pressTint: Theme.pressedOnDark }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    UIBackButton {}
    // The touch area includes the title of the previous page.
    Item { anchors { fill: parent; rightMargin: -1.5 * parent.width } }

    Node {
        name: "Icon"
        Hippo { width: 24; height: 24; global_FixScale: false }
        Picture { path: "_svg/arrow-left"; color: "white" }
    }
}
