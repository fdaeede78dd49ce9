import QtQuick
import Caretaker
import ".."

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    Ui_page_head { head: head.fix }
    Rectangle { color: Theme.primaryDark }
    Rectangle { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } height: 2; color: Theme.raisedOnDark }

    KitText { id: head; name: "Text"; sizeDelta: "-50,0"; size: 17; bold: true }
}
