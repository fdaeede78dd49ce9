import QtQuick
import Caretaker

KitRow {
    id: row
    Ui_toggle_color { icon: row.icon; head: head.fix; circle: circle; right: right.fix }
    content: [
        KitText { id: head; name: "Head"; anchorMax: "0.55,1"; sizeDelta: "-70,0"; anchoredPosition: "35,0" },
        KitText { id: right; name: "Right"; anchorMin: "0.55,0"; sizeDelta: "-75,0"; anchoredPosition: "-32.5,0"; align: Text.AlignRight; color: Theme.quietOnDark },
        Node {
            id: circle
            name: "Circle"
            raycastTarget: false
            anchorMin: "1,0.5"; anchorMax: "1,0.5"
            anchoredPosition: "-35,0"; sizeDelta: "30,30"
            Rectangle { radius: width / 2; color: "red" }
        }
    ]
}
