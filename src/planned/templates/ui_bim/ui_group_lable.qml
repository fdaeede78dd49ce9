import QtQuick
import Caretaker

KitBlock {
    id: block
    Ui_group_lable { viewPort: block.viewPort; head: text.fix }
    head: [
        LayoutElement { preferredHeight: 56 },
        Rectangle { color: Theme.secondaryDark },
        KitText { id: text; name: "Text"; bold: true; sizeDelta: "-50,0"; LayoutElement { ignoreLayout: true } }
    ]
}
