import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    sizeDelta: "0,190"
    LayoutElement { preferredHeight: 190 }
    CanvasGroup {}
    Ui_image_view { view: view; scrollbar: bar; viewPort: content }

    Node {
        name: "Container"
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}

        Node {
            id: view
            name: "View"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"
            ScrollView { content: content; horizontal: true; vertical: false }
            Rectangle { color: Theme.primaryDark }

            Node {
                id: content
                name: "Content"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
                HorizontalLayoutGroup { spacing: 16; paddingLeft: 25; paddingRight: 25; childAlignment: HorizontalLayoutGroup.MiddleLeft }
                ContentSizeFitter { fitWidth: true }
            }
        }
        Node {
            id: bar
            name: "Scrollbar"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            sizeDelta: "-50,6"; anchoredPosition: "0,4"
            Rectangle { radius: 3; color: Theme.raisedOnDark }

            Node {
                name: "Handle"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Rectangle { radius: 3; color: Theme.quietOnDark }
            }
        }
    }
}
