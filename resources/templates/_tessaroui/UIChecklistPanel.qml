import QtQuick
import Caretaker

SheetFrame {
    id: sheet
    name: "TagPanel"
    UIChecklistPanel { close: close; title: sheet.titleNode; strip: strip; listArea: list }

    head: HeadButton { id: close; name: "Close"; path: "_svg/New_ArrowL" }
    below: [
        Node {
            name: "Ground"
            anchorMin: "0,0"; anchorMax: "1,1"
            Rectangle { color: Theme.page }
        },
        Node {
            id: strip
            name: "Strip"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 54 }
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
        },
        Node {
            id: list
            name: "List"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 55 }
        }
    ]
}
