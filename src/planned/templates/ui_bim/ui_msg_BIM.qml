import Caretaker

KitRow {
    id: row
    Ui_msg_BIM { icon: row.icon; head: head.fix }
    content: KitText { id: head; name: "Head"; sizeDelta: "-90,0"; anchoredPosition: "25,0" }
}
