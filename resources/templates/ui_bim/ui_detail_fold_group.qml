import QtQuick
import Caretaker

Node {
    CanvasGroup {}
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Ui_detail_fold_group { head: head.fix; headButton: button; arrow: arrow; body: body; viewPort: content }

    Node {
        id: button
        name: "Head"
        LayoutElement { preferredHeight: 70; minHeight: 70 }
        Button { pressTint: Theme.pressedOnDark }
        Rectangle { color: Theme.raisedOnDark }

        KitText { id: head; name: "Text"; bold: true; sizeDelta: "-95,0"; anchoredPosition: "-22.5,0" }
        Node {
            id: arrow
            name: "Arrow"
            raycastTarget: false
            rotation: 90
            anchorMin: "1,0.5"; anchorMax: "1,0.5"
            anchoredPosition: "-35,0"; sizeDelta: "24,24"
            Picture { path: "_svg/New_ArrowR"; color: Theme.secondaryLight }
        }
        Node {
            name: "Line"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            sizeDelta: "0,2"
            Rectangle { color: Theme.primaryDark }
        }
    }
    Node {
        id: body
        name: "Body"
        active: false
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
        Rectangle { color: "transparent" }

        Node {
            id: content
            name: "Content"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
        }
        Node {
            name: "Line"
            LayoutElement { preferredHeight: 2 }
            Rectangle { color: Theme.raisedOnDark }
        }
    }
}
