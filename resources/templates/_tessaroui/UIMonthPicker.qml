import QtQuick
import Caretaker

Node {
    name: "MonthPicker"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    FadeOnStart { duration: 0.2 }
    UIMonthPicker { backdrop: backdrop; title: title; left: left; right: right; close: close; cells: cells; kinds: kinds }

    component IconButton: Node {
        property alias icon: picture.path
        Button {}
        Item {}

        Node {
            Hippo { width: 20; height: 20 }
            Picture { id: picture; color: Theme.primary }
        }
    }

    Node {
        id: backdrop
        name: "Backdrop"
        anchorMin: "0,0"; anchorMax: "1,1"
        Button { pressTint: "transparent" }
        Rectangle { color: Theme.scrim }
    }
    Node {
        id: sheet
        readonly property bool beside: parts.needed // the cells stand beside the other parts
        name: "Sheet"
        clip: true
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        SideBySide { id: parts; height: 362 }
        Hippo { height: sheet.beside ? 204 : 362 }
        Outline { radius: 14 }
        // The background extends beyond the lower edge, so that only the upper corners are round.
        Rectangle { anchors { fill: parent; bottomMargin: -radius } }

        Node {
            name: "Controls"
            anchorMin: "0,0"; anchorMax: Qt.point(sheet.beside ? 0.5 : 1, 1)

            Node {
                id: title
                name: "Title"
                raycastTarget: false
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                Hippo { width: 120; height: 44; posY: -8 }
                Dinosaur { maxSize: 20 }
                Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: Theme.primaryText }
            }
            IconButton {
                id: left
                name: "Left"
                icon: "_svg/New_ArrowL"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "1,1"
                Hippo { width: 44; height: 44; posX: -62; posY: -8 }
            }
            IconButton {
                id: right
                name: "Right"
                icon: "_svg/New_ArrowR"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0,1"
                Hippo { width: 44; height: 44; posX: 62; posY: -8 }
            }
            Node {
                id: kinds
                name: "Kinds"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { height: 58; posY: 56 }
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
            }
            SheetButton {
                id: close
                name: "Close"
                text: "[[取消]]"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { height: 46 }

                Node {
                    raycastTarget: false
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { height: 1 }
                    Rectangle { color: Theme.gridLine }
                }
            }
        }
        Node {
            id: cells
            name: "Cells"
            anchorMin: Qt.point(sheet.beside ? 0.5 : 0, 1); anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { left: 16; right: 16; height: 172; posY: sheet.beside ? -16 : -60 }
            GridLayoutGroup { childAlignment: GridLayoutGroup.UpperCenter }
            Pig { cellSizeX: 80; cellSizeY: 52; spacingX: 8; spacingY: 8 }
        }
    }
}
