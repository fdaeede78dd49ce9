import QtQuick
import Caretaker

SheetFrame {
    name: "TagPanel"
    UIChecklistPanel { close: close; title: title; strip: strip; listArea: list }

    head: [
        HeadButton { id: close; name: "Close"; path: "_svg/New_ArrowL" },
        Node {
            id: title
            name: "Name"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 60; right: 60; global_FixScale: false }
            Dinosaur { minSize: 8; maxSize: 17; global_FixScale: false }
            Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
        }
    ]
    below: [
        Node {
            name: "Ground"
            anchorMin: "0,0"; anchorMax: "1,1"
            Rectangle { anchors.fill: parent; color: "#F6F6F6" }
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
