import QtQuick
import Caretaker
import "../_tessaroui"
import "UIPage"

Node {
    clip: true
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    WelmarUIPage { scroll: scroll }
    Rectangle { color: Theme.page }

    Node {
        name: "Scroll View"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { fixScale: true }
        UIScrollRect { id: scroll; content: content }
        Item {}

        Content { id: content; name: "Content" }
        ScrollMark {}
    }
}
