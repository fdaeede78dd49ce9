import QtQuick
import Caretaker

Node {
    property bool own
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    Spider { paddingLeft: own ? 60 : 16; paddingRight: own ? 16 : 60; paddingTop: 6; paddingBottom: 6 }
    ContentSizeFitter { fitHeight: true }
    UITalkBubble { title: title; content: content; bubble: bubble; tags: tags }

    Node {
        id: bubble
        name: "Bubble"
        VerticalLayoutGroup { controlWidth: true; expandWidth: true }
        Spider { paddingLeft: 12; paddingRight: 12; paddingTop: 10; paddingBottom: 10; spacing: 6 }
        ContentSizeFitter { fitHeight: true }
        Outline { radius: 10; border: own ? 0 : 1 }
        Rectangle { color: own ? Theme.primaryLight : "white"; border.color: Theme.gridLine }

        Node {
            name: "Head"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Spider { paddingRight: own ? 28 : 0 }
            ContentSizeFitter { fitHeight: true }

            Node {
                id: title
                name: "Title"
                Dinosaur { fontSize: 13 }
                Label { supportRichText: true; wrapMode: Text.Wrap; color: Theme.secondaryText }
            }
            Node {
                name: "DelBTN"
                active: own
                anchorMin: "1,1"; anchorMax: "1,1"
                Hippo { width: 44; height: 44; posX: -8; posY: -9 }
                LayoutElement { ignoreLayout: true }
                Button {}
                Outline { radius: 22 }
                Rectangle { color: "transparent" }

                Node {
                    Hippo { width: 18; height: 18 }
                    Picture { path: "_svg/New_Trash"; color: Theme.primary }
                }
            }
        }
        Node {
            id: content
            name: "Content"
            ContentSizeFitter { fitHeight: true }
            Dinosaur { fontSize: 15 }
            Label { wrapMode: Text.Wrap; color: Theme.primaryText }
        }
        Node {
            id: tags
            name: "Tags"
            FlowLayoutGroup {}
            Pig { spacingX: 6; spacingY: 6 }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
