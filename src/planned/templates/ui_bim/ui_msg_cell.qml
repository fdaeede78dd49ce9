import QtQuick
import Caretaker

KitRow {
    id: row
    Ui_msg_cell { icon: row.icon; head: head.fix; date: date.fix; time: time.fix }
    content: [
        KitText { id: head; name: "Head"; anchorMax: "0.62,1"; sizeDelta: "-70,0"; anchoredPosition: "35,0" },
        KitText { id: date; name: "Date"; anchorMin: "0.62,0.5"; sizeDelta: "-20,-8"; anchoredPosition: "-10,-4"; size: 12; align: Text.AlignRight },
        KitText { id: time; name: "Time"; anchorMin: "0.62,0"; anchorMax: "1,0.5"; sizeDelta: "-20,-8"; anchoredPosition: "-10,4"; size: 12; align: Text.AlignRight; color: Theme.quietOnDark }
    ]
}
