import QtQuick
import Caretaker

// A row with an icon at the left. Its whole content is in a container that can slide in and out.
Node {
    property alias icon: icon
    property alias content: container.parts
    property color ground: "transparent"
    property alias leastHeight: element.minHeight

    sizeDelta: "0,70"
    LayoutElement { id: element; minHeight: 70; preferredHeight: 70 }
    CanvasGroup {}
    Rectangle { color: ground }

    Node {
        id: container
        name: "Container"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}

        Node {
            id: icon
            name: "Icon"
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "0,0.5"
            anchoredPosition: "35,0"; sizeDelta: "32,32"
            Picture { color: Theme.accentOnDark; tintsPhotos: false }
        }
    }
}
