import QtQuick
import Caretaker

Node {
    name: "LittleArrow"
    anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "1,0.5"
    sizeDelta: "70,100"
    CanvasGroup {}
    Button { pressTint: "transparent" }
    Ui_little_anim_arrow {}
    Rectangle { radius: 10; color: Qt.alpha(Theme.primaryDark, 0.9) }

    Node {
        raycastTarget: false
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        sizeDelta: "28,28"; anchoredPosition: "-40,0"
        Picture { path: "_svg/New_ArrowL"; color: "white" }
    }
}
