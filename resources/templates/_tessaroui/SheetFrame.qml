import QtQuick
import Caretaker

// The frame of sheets that slide over a page: a dark head with a title between its buttons, and the content of the
// sheet below it. Usage in a template:
//     SheetFrame {
//         name: "MessagePanel"; title: "[[通知訊息]]"
//         UIBellContentPanel { close: close }
//         head: HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
//         below: Node { … }
//     }
Node {
    property alias title: title.text
    property alias titleNode: titleNode // for components that set the title themselves
    property alias head: head.parts
    property alias below: below.parts
    property alias usableWhileRising: sheet.usableWhileRising
    property real headMargin: 60 // free space at each side of the title for buttons, in points
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Sheet { id: sheet; body: body; room: room }

    Node {
        id: body
        name: "Body"
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { color: Theme.primaryDark }

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                id: room
                name: "Room"
                anchorMin: "0,0"; anchorMax: "1,1"

                Node {
                    id: head
                    name: "Head"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { height: 48; global_FixScale: false }

                    Node {
                        id: titleNode
                        name: "Title"
                        anchorMin: "0,0"; anchorMax: "1,1"
                        Hippo { left: headMargin; right: headMargin; global_FixScale: false }
                        Translator {}
                        Dinosaur { maxSize: 17; global_FixScale: false }
                        Label { id: title; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
                    }
                }
                Node {
                    id: below
                    name: "Below"
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Hippo { top: 48; global_FixScale: false }
                }
            }
        }
    }
}
