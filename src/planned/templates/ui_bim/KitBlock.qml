import QtQuick
import Caretaker

// A column of widgets with an optional head.
Node {
    property alias viewPort: content
    property alias head: head.parts

    CanvasGroup {}
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Rectangle { color: "transparent" }

    Node {
        id: head
        name: "Head"
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    }
    Node {
        id: content
        name: "Content"
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    }
}
