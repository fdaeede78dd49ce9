import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    Node {
        name: "Gallery"
        Canvas {}
        CanvasGroup {}
        GalleryController { back: back; title: title; body: body }
        Rectangle { color: Theme.page }

        Node {
            name: "Head"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 76; global_FixScale: false }
            Rectangle { color: Theme.primaryDark }

            Node {
                id: title
                name: "Title"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { left: 48; right: 48; height: 48; global_FixScale: false }
                Dinosaur { fontSize: 17; global_FixScale: false }
                Text {
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                    textFormat: Text.PlainText
                    font.bold: true
                    color: "white"
                }
            }
            Node {
                id: back
                name: "Back"
                anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0"
                Hippo { width: 48; height: 48; global_FixScale: false }
                Button {}
                Item {}

                Node {
                    Hippo { width: 22; height: 22; global_FixScale: false }
                    Picture { path: "_svg/New_ArrowR"; rotation: 180 }
                }
            }
        }
        Node {
            id: body
            name: "Body"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 76; bottom: 24; global_FixScale: false }
        }
        Node {
            name: "Foot"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 24; global_FixScale: false }
            Dinosaur { fontSize: 12; global_FixScale: false }
            Rectangle { color: Theme.primaryDark }
            Text {
                anchors { fill: parent; leftMargin: height / 2 }
                verticalAlignment: Text.AlignVCenter
                elide: Text.ElideRight
                textFormat: Text.PlainText
                color: "white"
            }
        }
    }
    KeyboardBar {}
}
