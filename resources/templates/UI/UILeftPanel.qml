import QtQuick
import Caretaker

// The viewer's menu, and the tab at the edge of the screen that opens it. The tab isn't a child of the menu's
// panel, because the panel is transparent while the menu is closed.
Node {
    name: "LeftPanel"
    anchorMin: "0,0"; anchorMax: "1,1"
    UILeftPanel { panel: panel; hide: hide; arrow: arrow; head: head; pages: pages }

    Node {
        name: "Arrow"
        anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
        Hippo { width: 44; height: 64; global_FixScale: false }
        CanvasGroup {}
        Button { pressTint: "transparent" }
        ArrowAnim { id: arrow }
        Item {}

        Node {
            name: "Tab"
            anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
            Hippo { width: 64; _posX: false; global_FixScale: false }
            Outline { radius: 6 }
            Rectangle { color: Qt.alpha(Theme.primaryDark, 0.9) }

            Node {
                name: "Icon"
                raycastTarget: false
                anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
                Hippo { width: 18; height: 18; posX: -5; global_FixScale: false }
                Picture { path: "_svg/New_ArrowR"; color: "white" }
            }
        }
    }
    Node {
        id: panel
        name: "Panel"
        clip: true
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        Hippo { width: 280; _posX: false; fixScale: true }
        CanvasGroup { alpha: 0 }
        Rectangle { color: "white" }

        Node {
            name: "Head"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 48; fixScale: true }
            Rectangle { color: Theme.primaryDark }

            Node {
                id: head
                name: "Text"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { left: 16; right: 48 }
                Dinosaur { fontSize: 17 }
                Label { verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; font.bold: true; color: "white" }
            }
            Node {
                id: hide
                name: "Hide"
                anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
                Hippo { width: 48; fixScale: true }
                Button { pressTint: Theme.pressedOnDark }
                Item {}

                Node {
                    name: "Icon"
                    raycastTarget: false
                    Hippo { width: 20; height: 20 }
                    Picture { path: "_svg/New_ArrowL"; color: "white" }
                }
            }
        }
        Node {
            id: pages
            name: "Pages"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 48; fixScale: true }
        }
    }
}
