import QtQuick
import Caretaker
import "Field"

Node {
    id: row
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8 }
    UITextRangeInput { body: body }
    Rectangle {}

    // The label is beside the input field, or above it if the row is too narrow.
    Node {
        id: body
        name: "Body"
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
        Cat { spacing: 8; leastWidth: 268 }

        FieldLabel { name: "TextLeft"; LayoutElement { preferredWidth: 0; flexibleWidth: 1.5 } }
        Node {
            id: answer
            name: "Answer"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
            Cat { spacing: 8 }

            Node {
                name: "TextRightV1"
                raycastTarget: false
                LayoutElement_Multiresolution { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
                Dinosaur { fontSize: 15 }
                Label { color: Theme.primaryText }
            }
            Line {
                id: field
                Item {
                    visible: field.wholeRow
                    x: -field.x - answer.x - body.x
                    y: -field.y - answer.y - body.y
                    width: row.width
                    height: row.height
                }
            }
            Node {
                name: "TextRightV2"
                raycastTarget: false
                LayoutElement_Multiresolution { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
                Dinosaur { fontSize: 15 }
                Label { color: Theme.primaryText }
            }
        }
    }
}
