import QtQuick
import Caretaker

KitBlock {
    id: block
    Ui_group_fold { viewPort: block.viewPort; head: text.fix; button: button; arrow: arrow }
    head: Node {
        id: button
        name: "Button"
        LayoutElement { preferredHeight: 70 }
        Button { pressTint: Theme.pressedOnDark }
        Rectangle { color: Theme.raisedOnDark }

        KitText { id: text; name: "Text"; bold: true; sizeDelta: "-95,0"; anchoredPosition: "-22.5,0" }
        Node {
            id: arrow
            name: "Arrow"
            raycastTarget: false
            anchorMin: "1,0.5"; anchorMax: "1,0.5"
            anchoredPosition: "-35,0"; sizeDelta: "24,24"
            Picture { path: "_svg/chevron-down"; color: Theme.secondaryLight }
        }
    }
}
