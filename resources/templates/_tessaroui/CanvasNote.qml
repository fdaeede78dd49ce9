import QtQuick
import Caretaker
import "Field"

Node {
    name: "Note"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Sheet { body: body; room: room }
    CanvasNote { note: box; close: done }
    Rectangle { color: Theme.scrim; opacity: 1 - body.y / Math.max(body.height, 1) }

    Node {
        id: body
        name: "Body"
        anchorMin: "0,0"; anchorMax: "1,1"

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                id: room
                name: "Room"
                anchorMin: "0,0"; anchorMax: "1,1"

                Node {
                    name: "Card"
                    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                    Spider { paddingLeft: 16; paddingRight: 16; paddingTop: 16; paddingBottom: 12; spacing: 12 }
                    ContentSizeFitter { fitHeight: true }
                    Outline { radius: 14 }
                    Rectangle {}

                    Node {
                        name: "Title"
                        Dinosaur { fontSize: 17 }
                        Translator {}
                        Label { font.bold: true; text: "[[留言]]"; color: Theme.primaryText }
                    }
                    Lines { id: box; wholeRow: false }
                    SheetButton {
                        id: done
                        name: "Done"
                        text: "[[完成]]"; textColor: "white"; color: Theme.primary
                        LayoutElement_Multiresolution { m_MinHeightFIX: 48; _m_MinHeightFIX: true }
                        Outline { radius: 6 }
                    }
                }
            }
        }
    }
}
