import QtQuick
import Caretaker

KitBlock {
    id: block
    Ui_group_title { viewPort: block.viewPort; left: left.fix; right: right.fix }
    head: Node {
        name: "Title"
        LayoutElement { preferredHeight: 56 }
        Rectangle { color: Theme.raisedOnDark }

        KitText { id: left; name: "Left"; anchorMax: "0.38,1"; bold: true; sizeDelta: "-35,0"; anchoredPosition: "7.5,0" }
        KitText { id: right; name: "Right"; anchorMin: "0.38,0"; size: 12; sizeDelta: "-25,0"; anchoredPosition: "-12.5,0"; align: Text.AlignRight; color: Theme.quietOnDark }
    }
}
