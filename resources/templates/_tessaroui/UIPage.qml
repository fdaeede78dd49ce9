import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    ScrollView { content: content }
    UIPage { content: content }
    Rectangle { color: Theme.page }

    Node {
        id: content
        name: "Content"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        TableLayoutGroup { controlWidth: true; expandWidth: true }
        ContentSizeFitter { fitHeight: true }
    }
    ScrollMark {}
}
