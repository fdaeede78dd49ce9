import QtQuick
import Caretaker

KitRow {
    id: row
    icon.sizeDelta: "24,24"
    Ui_toggle_select { icon: row.icon; head: head.fix }
    content: [
        KitText { id: head; name: "Head"; sizeDelta: "-150,0"; anchoredPosition: "5,0" },
        Node {
            name: "Image"
            active: false
            raycastTarget: false
            anchorMin: "1,0.5"; anchorMax: "1,0.5"
            anchoredPosition: "-35,0"; sizeDelta: "44,44"
            Picture {}
        }
    ]
}
