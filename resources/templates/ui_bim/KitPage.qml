import QtQuick
import Caretaker

// A page with a head and a scrollable body.
Node {
    property alias viewPort: content

    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}

    Node {
        name: "HeadContainer"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        sizeDelta: "0,80"
    }
    Node {
        name: "Body"
        clip: true
        anchorMin: "0,0"; anchorMax: "1,1"
        ScrollView { content: content }
        Rectangle { color: "transparent" }

        Node {
            id: content
            name: "Content"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
