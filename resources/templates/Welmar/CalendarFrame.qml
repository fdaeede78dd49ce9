import QtQuick
import Caretaker

// The frame of the calendars DayPicker and MonthPicker. Their templates add a component that uses the nodes
// of this frame. The nodes in `between` are placed between the arrows and the cells.
Node {
    property alias plate: plate
    property alias head: head
    property alias shown: shown
    property alias previous: left
    property alias next: right
    property alias cells: cells
    property alias cancel: cancel
    property alias between: plate.parts
    property real gridTop // distance of the cells from the upper edge, in points
    property int cellsDown
    property int cellsAcross
    property real cellWidth
    property real cellHeight
    readonly property bool beside: parts.needed // the cells stand beside the other parts
    readonly property real controlsWidth: 216
    readonly property real shift: beside ? (controlsWidth - 12) / 2 : 0 // of the cells, measured from the middle
    readonly property real lift: beside ? 88 : 0
    Canvas {}
    CanvasHelper {}
    CanvasGroup { alpha: 0 }
    Rectangle { color: Theme.scrim }

    component TextButton: Node {
        property alias text: label.text
        Button { id: button; pressTint: Theme.pressedOnDark }
        Item {}
        Label { id: label; opacity: button.interactable ? 1 : 0.45; horizontalAlignment: Text.AlignHCenter; font.bold: true; color: "white" }
    }
    component Arrow: Node {
        property alias icon: picture.path
        Button { pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            Hippo { width: 20; height: 20 }
            Picture { id: picture }
        }
    }

    Node {
        id: plate
        name: "Plate"
        SideBySide { id: parts; height: gridTop + cellsDown * cellHeight + 56 }
        Hippo {
            width: beside ? controlsWidth + cellsAcross * cellWidth + 12 : 327
            height: gridTop - lift + cellsDown * cellHeight + (beside ? 14 : 56)
        }
        Outline { radius: 14 }
        Shadow { drop: 10; blur: 36; strength: 0.34 }
        Rectangle { color: Theme.primaryDark }

        Node {
            name: "Controls"
            anchorMin: "0,0"; anchorMax: Qt.point(beside ? 0 : 1, 1); pivot: "0,0.5"
            Hippo { width: controlsWidth }

            TextButton {
                id: head
                name: "Head"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                Hippo { width: 180; height: 44; posY: -10 }
                Dinosaur { fontSize: 20 }
            }
            Node {
                id: shown
                name: "Shown"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                Hippo { width: 120; height: 44; posY: -54 }
                Dinosaur { fontSize: 17 }
                Label { horizontalAlignment: Text.AlignHCenter; color: "white" }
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
                    Rectangle { color: Theme.lineOnDark }
                }
            }
        }
        Node {
            id: cells
            name: "Cells"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { width: cellsAcross * cellWidth; height: cellsDown * cellHeight; posX: shift; posY: lift - gridTop }
            GridLayoutGroup { columns: cellsAcross }
            Pig { cellSizeX: cellWidth; cellSizeY: cellHeight }
        }
    }
}
