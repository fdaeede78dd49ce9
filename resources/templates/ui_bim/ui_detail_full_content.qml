import QtQuick
import Caretaker

Node {
    raycastTarget: false
    CanvasGroup {}
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; paddingLeft: 25; paddingRight: 25; paddingBottom: 17 }
    Ui_detail_full_content { text: text.fix }
    Rectangle { color: "transparent" }

    KitText { id: text; name: "Text"; wrap: Text.Wrap; elide: Text.ElideNone }
}
