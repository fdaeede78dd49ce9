import QtQuick
import Caretaker

KitRow {
    id: row
    Ui_item_num { icon: row.icon; head: head.fix; number: number.fix }
    content: [
        KitText { id: head; name: "Head"; sizeDelta: "-80,0"; anchoredPosition: "30,0" },
        Node {
            name: "Num"
            raycastTarget: false
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            sizeDelta: "120,0"
            KitText { id: number; align: Text.AlignRight; color: Theme.quietOnDark }
        }
    ]
}
