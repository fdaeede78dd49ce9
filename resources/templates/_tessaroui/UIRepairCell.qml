import QtQuick
import Caretaker

Node {
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UIRepairCell { content: content; well: well; texts: texts; title: title; reporter: reporter; date: date; source: source; tag: tag; state: state }
    Rectangle { anchors.fill: parent }

    Node { // keeps its colour while the cell is pressed
        name: "Grid"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { anchors { right: parent.left; top: parent.top; bottom: parent.bottom } width: 3; color: Theme.gridLine } // on its neighbour
        Rectangle { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } height: 3; color: Theme.gridLine }
    }

    component Line: Node {
        property alias fontSizeMode: label.fontSizeMode
        raycastTarget: false
        Dinosaur { fontSize: 12; minSize: 9; maxSize: 12; fixScale: true }
        Label { id: label; width: parent.width; maximumLineCount: 1; elide: Text.ElideRight; supportRichText: true; color: Theme.secondaryText }
    }

    Node {
        id: content
        name: "Content"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"

        PhotoWell {
            id: well
            name: "Well"
            folder: "/Repair"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 12; right: 12; top: 10; bottom: 116; fixScale: true } // what the texts leave

            Node {
                id: tag
                name: "State"
                raycastTarget: false
                anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
                Hippo { height: 22; posX: 5; posY: -5; fixScale: true }
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
                Cat { paddingLeft: 6; paddingRight: 1; paddingTop: 1; paddingBottom: 1; fixScale: true }
                ContentSizeFitter { fitWidth: true }
                Outline { radius: 3 }
                Rectangle { anchors.fill: parent }

                Node {
                    name: "Plate"
                    raycastTarget: false
                    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
                    Cat { paddingLeft: 5; paddingRight: 6; fixScale: true }
                    Outline { radius: 2 }
                    Rectangle { anchors.fill: parent }

                    Node {
                        id: state
                        name: "Text"
                        raycastTarget: false
                        Dinosaur { fontSize: 12; fixScale: true }
                        Label { anchors.fill: parent; verticalAlignment: Text.AlignVCenter; font.bold: true; color: Theme.primaryText }
                    }
                }
            }
        }
        Node {
            id: texts
            name: "Texts"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { left: 12; right: 12; top: 10; height: 112; fixScale: true }
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Spider { spacing: 4; fixScale: true }

            Node {
                id: title
                name: "Title"
                raycastTarget: false
                Dinosaur { fontSize: 15; fixScale: true }
                Label { width: parent.width; wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
            }
            Node {
                name: "Lines"
                raycastTarget: false
                VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }

                Line { id: reporter; name: "Reporter" }
                Line { id: date; name: "Date" }
                Line { id: source; name: "Source"; fontSizeMode: Text.HorizontalFit }
            }
        }
    }
}
