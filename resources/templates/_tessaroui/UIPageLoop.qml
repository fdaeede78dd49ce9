import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    ScrollView { content: content }
    Rectangle { color: Theme.page }

    Node {
        name: "Viewport" // clips the rows, but not the paging bar below the list
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Node {
            id: content
            name: "Content"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        }
    }
    ScrollMark {}
}
