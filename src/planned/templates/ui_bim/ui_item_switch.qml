import QtQuick
import Caretaker

KitRow {
    id: row
    Ui_item_switch { icon: row.icon; head: head.fix; track: track; circle: circle; state: state.fix }
    content: [
        KitText { id: head; name: "Head"; sizeDelta: "-200,0"; anchoredPosition: "-30,0" },
        Node {
            id: track
            name: "Switch"
            anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
            anchoredPosition: "-20,0"; sizeDelta: "96,70"
            Rectangle { anchors { fill: parent; topMargin: 13; bottomMargin: 13 } radius: height / 2 }

            KitText { id: state; anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"; sizeDelta: "56,40"; size: 11; bold: true; align: Text.AlignHCenter; color: Theme.primaryDark }
            Node {
                id: circle
                name: "Circle"
                raycastTarget: false
                sizeDelta: "36,36"; anchoredPosition: "-26,0"
                Rectangle { radius: width / 2 }
            }
        }
    ]
}
