import QtQuick
import Caretaker

// A card with a title, a text and two buttons. It is in the lower part of the screen, within reach of a thumb.
// Usage in a template:
//     DialogFrame { id: frame; UIDialog { title: frame.title; … } }
Node {
    property alias room: room
    property alias title: title
    property alias content: content
    property alias cancel: cancel
    property alias ok: ok
    name: "Dialog"
    Canvas { sortingOrder: 600 }
    CanvasGroup {}
    Rectangle { color: Theme.scrim }

    Node {
        id: room
        name: "Room"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 24; right: 24; top: 52; bottom: 96; global_FixScale: false; fix_Landscape: true; lan_DTop: -28; lan_DBottom: -72 }

        Node {
            name: "Card"
            anchorMin: "0,0"; anchorMax: "1,1"; pivot: "0.5,0"
            CardSize {}
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Outline { radius: 14 }
            Shadow { drop: 10; blur: 36; strength: 0.34 }
            Rectangle {}

            // The texts can be scrolled if they don't fit on the screen.
            Node {
                name: "Texts"
                LayoutElement { minHeight: 0 }
                VerticalLayoutGroup { controlWidth: true; expandWidth: true }
                ScrollView { content: texts }
                Item {}

                Node {
                    id: texts
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                    Spider { paddingLeft: 20; paddingRight: 20; paddingTop: 20; paddingBottom: 20; spacing: 8; global_FixScale: false }
                    ContentSizeFitter { fitHeight: true }

                    Node {
                        id: title
                        name: "Title"
                        Dinosaur { fontSize: 20 }
                        Label { supportRichText: true; wrapMode: Text.Wrap; font.bold: true; color: Theme.primaryText }
                    }
                    Node {
                        id: content
                        name: "Content"
                        Dinosaur { fontSize: 15 }
                        Label { supportRichText: true; wrapMode: Text.Wrap; lineHeight: 1.1; color: Theme.primaryText }
                    }
                }
            }
            Node {
                name: "Buttons"
                LayoutElement_Multiresolution { m_MinHeightFIX: 52; _m_MinHeightFIX: true }

                Node {
                    id: cancel
                    name: "Cancel"
                    anchorMin: "0,0"; anchorMax: "0.5,1"
                    Button {}
                    Dinosaur { fontSize: 17 }
                    Translator {}
                    Item {}
                    Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; text: "[[取消]]"; color: Theme.primaryText }
                }
                Node {
                    id: ok
                    name: "OK"
                    clip: true
                    anchorMin: "0.5,0"; anchorMax: "1,1"
                    Button {}
                    Dinosaur { fontSize: 17 }
                    Translator {}
                    Outline { radius: 14 }
                    // Only the corners at the card's lower edge are round.
                    Rectangle {
                        anchors { fill: parent; topMargin: -radius; leftMargin: parent.x > 0 ? -radius : 0 }
                        color: Theme.primary
                    }
                    Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; text: "[[確定]]"; color: "white" }
                }
                Node {
                    name: "Divider"
                    anchorMin: "0.5,0"; anchorMax: "0.5,1"
                    Hippo { width: 1 }
                    Rectangle { color: Theme.gridLine }
                }
                Node {
                    name: "Line"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { height: 1 }
                    Rectangle { color: Theme.gridLine }
                }
            }
        }
    }
}
