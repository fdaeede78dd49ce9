import QtQuick
import Caretaker

Node {
    id: cell
    readonly property bool isLow: width > 1.5 * height // true in lists with one column
    readonly property real letters: subject.font.pixelSize
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UIRepairCell { well: well; title: title; reporter: reporter; date: date; source: source; tag: tag; state: state; roomOfState: corner.width }
    Rectangle {}

    Node { // grid lines, which keep their colour while the cell is pressed
        name: "Grid"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        // Covers the right edge of the neighbouring cell at the left.
        Rectangle { anchors { right: parent.left; top: parent.top; bottom: parent.bottom } width: 3; color: Theme.gridLine }
        Rectangle { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } height: 3; color: Theme.gridLine }
    }

    component Line: Node {
        property alias fontSizeMode: label.fontSizeMode
        raycastTarget: false
        Dinosaur { fontSize: 12; maxSize: 12; fixScale: true }
        Label { id: label; width: parent.width; maximumLineCount: 1; elide: Text.ElideRight; supportRichText: true; color: Theme.secondaryText }
    }

    // If the user has set a large text size, the texts grow more than the cell. The whole content is then
    // scaled down to fit.
    Node {
        name: "Content"
        raycastTarget: false
        readonly property real part: cell.height > 0 ? Math.min(1, cell.height / cell.letters / (cell.isLow ? 8.13 : 11.33)) : 1
        anchorMin: "0,0"; anchorMax: "1,1"
        sizeDelta: Qt.point(cell.width * (1 / part - 1), cell.height * (1 / part - 1))
        scale: part
        HorizontalLayoutGroup {
            leastWidth: cell.isLow ? 1 : 100000
            controlWidth: true
            controlHeight: true
            paddingLeft: 0.8 * cell.letters
            paddingRight: 0.8 * cell.letters
            paddingTop: 0.667 * cell.letters
            paddingBottom: cell.isLow ? 0.667 * cell.letters : 0
            spacing: (cell.isLow ? 0.4 : 0.267) * cell.letters
        }

        PhotoWell {
            id: well
            name: "Well"
            folder: "/Repair"
            signAt: cell.isLow ? "0.5,0.5" : "0.88,0.5" // the placeholder of the photo is beside the state
            // Beside the texts, the photo has the proportions of those in other lists.
            LayoutElement { preferredWidth: 0; flexibleWidth: 0.32; preferredHeight: cell.isLow ? well.width * 110 / 104 : 0; flexibleHeight: cell.isLow ? 0 : 1 }

            Node {
                id: corner
                name: "Corner"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
                Cat { paddingLeft: 5; paddingRight: 1; paddingTop: 5; fixScale: true; global_FixScale: false }

                Node {
                    id: tag
                    name: "State"
                    raycastTarget: false
                    LayoutElement_Multiresolution { minWidth: 1; m_MinHeightFIX: 22; _m_MinHeightFIX: true; fixScale: true }
                    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
                    Cat { paddingLeft: 6; paddingRight: 1; paddingTop: 1; paddingBottom: 1; fixScale: true; global_FixScale: false }
                    Outline { radius: 3 }
                    Rectangle {}

                    Node {
                        name: "Plate"
                        raycastTarget: false
                        LayoutElement { minWidth: 1 }
                        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
                        Cat { paddingLeft: 5; paddingRight: 6; fixScale: true; global_FixScale: false }
                        Outline { radius: 2 }
                        Rectangle {}

                        Node {
                            id: state
                            name: "Text"
                            raycastTarget: false
                            LayoutElement { minWidth: 1 }
                            Dinosaur { fontSize: 12; fixScale: true }
                            Label { verticalAlignment: Text.AlignVCenter; wrapMode: Text.WordWrap; font.bold: true; color: Theme.primaryText }
                        }
                    }
                }
            }
        }
        Node {
            name: "Texts"
            raycastTarget: false
            LayoutElement { minHeight: 7.47 * cell.letters; preferredHeight: 0; preferredWidth: 0; flexibleWidth: 0.68 }
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Spider { spacing: 4; fixScale: true }

            Node {
                id: title
                name: "Title"
                raycastTarget: false
                Dinosaur { fontSize: 15; fixScale: true }
                Label { id: subject; width: parent.width; wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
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
