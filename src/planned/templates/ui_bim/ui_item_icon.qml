import Caretaker

KitRow {
    id: row
    Ui_item_icon { icon: row.icon; head: head.fix }
    content: KitText { id: head; name: "Head"; sizeDelta: "-115,0"; anchoredPosition: "12.5,0" }
}
