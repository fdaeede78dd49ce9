import QtQuick
import Caretaker

Node {
    name: "WaitingPanel"
    Canvas { sortingOrder: 500 }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    WaitingPanel { title: title; infoArea: area; infos: infos }
    Rectangle { color: Theme.primaryDark }

    Node {
        id: title
        name: "Title"
        anchorMin: "0.5,0.75"; anchorMax: "0.5,0.75"
        CanvasGroup {}
    }
    Node {
        id: area
        name: "Infos"
        anchorMin: "0,0"; anchorMax: "1,0.75"
        Hippo { left: 32; right: 32; top: 40; bottom: 120 }
        ScrollView { content: infos }
        Item {}

        Node {
            id: infos
            name: "Content"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Spider { spacing: 12 }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
