import QtQuick
import Caretaker

SheetFrame {
    name: "SearchPanel"
    title: "[[篩選]]"
    headMargin: 88
    usableWhileRising: true
    UISearchPanel { content: content; clear: clear; cancel: foot.done; buttonGroup: buttons }

    head: [
        Node {
            id: clear
            name: "Clear"
            anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
            Hippo { width: 88; global_FixScale: false }
            Button { pressTint: Theme.pressedOnDark }
            Translator {}
            Dinosaur { maxSize: 15; global_FixScale: false }
            Item {}
            Label { anchors { fill: parent; leftMargin: height * 0.3 } fontSizeMode: Text.Fit; font.bold: true; text: "[[清空]]"; color: "white" }
        },
        Node {
            id: buttons
            name: "Buttons"
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            Hippo { width: 88; posX: -2; global_FixScale: false }
            HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleRight }
        }
    ]
    below: [
        Node {
            name: "View"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { bottom: 68 }
            ScrollView { content: content }
            Rectangle { color: Theme.page }

            Node {
                id: content
                name: "Content"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                ContentSizeFitter { fitHeight: true }
            }
        },
        SheetFoot { id: foot }
    ]
}
