import QtQuick
import Caretaker

Node {
    name: "DayPicker"
    Canvas {}
    CanvasHelper {}
    CanvasGroup { alpha: 0 }
    DayPicker { plate: plate; cancel: cancel; head: head; month: month; left: left; right: right; days: days }
    Rectangle { anchors.fill: parent; color: "#9E081620" }

    component TextButton: Node {
        property alias text: label.text
        Button { pressTint: "#24FFFFFF" }
        Item { anchors.fill: parent }
        Label { id: label; anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; font.bold: true; color: "white" }
    }
    component Arrow: Node {
        property alias icon: picture.path
        Button { pressTint: "#24FFFFFF" }
        Item { anchors.fill: parent }

        Node {
            Hippo { width: 20; height: 20 }
            Picture { id: picture; anchors.fill: parent }
        }
    }
    component Weekday: Node {
        property alias text: label.text
        Translator {}
        Dinosaur { fontSize: 13 }
        Label { id: label; anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; color: "#A9BBC6" }
    }

    Node {
        id: plate
        name: "Plate"
        Hippo { width: 327; height: 446 }
        Outline { radius: 14 }
        Shadow { anchors.fill: parent; drop: 10; blur: 36; strength: 0.34 }
        Rectangle { anchors.fill: parent; color: "#0C2B3D" }

        TextButton {
            id: head
            name: "Head"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { width: 180; height: 44; posY: -10 }
            Dinosaur { fontSize: 20 }
        }
        Node {
            id: month
            name: "Month"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { width: 120; height: 44; posY: -54 }
            Dinosaur { fontSize: 17 }
            Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; color: "white" }
        }
        Arrow {
            id: left
            name: "Left"
            icon: "_svg/New_ArrowL"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "1,1"
            Hippo { width: 44; height: 44; posX: -60; posY: -54 }
        }
        Arrow {
            id: right
            name: "Right"
            icon: "_svg/New_ArrowR"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0,1"
            Hippo { width: 44; height: 44; posX: 60; posY: -54 }
        }
        Node {
            name: "Weekdays"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { width: 294; height: 24; posY: -100 }
            GridLayoutGroup {}
            Pig { cellSizeX: 42; cellSizeY: 24 }

            Weekday { text: "[[週一]]" }
            Weekday { text: "[[週二]]" }
            Weekday { text: "[[週三]]" }
            Weekday { text: "[[週四]]" }
            Weekday { text: "[[週五]]" }
            Weekday { text: "[[週六]]" }
            Weekday { text: "[[週日]]" }
        }
        Node {
            id: days
            name: "Days"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { width: 294; height: 264; posY: -126 }
            GridLayoutGroup { columns: 7 }
            Pig { cellSizeX: 42; cellSizeY: 44 }
        }
        TextButton {
            id: cancel
            name: "Cancel"
            text: "[[取消]]"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 48 }
            Translator {}
            Dinosaur { fontSize: 17 }

            Node {
                raycastTarget: false
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Hippo { height: 1 }
                Rectangle { anchors.fill: parent; color: "#2EFFFFFF" }
            }
        }
    }
}
