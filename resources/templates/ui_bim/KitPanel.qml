import QtQuick
import Caretaker

// A panel at the right edge of the viewer. The group of buttons at its left side moves with it.
Node {
    property alias panel: panel

    name: "Panel"
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
    sizeDelta: "560,0"
    CanvasGroup {}
    Ui_panel { id: panel; viewPort: pages; headPlace: head; shadow: shadow; point: point; littleGroup: buttons }

    Node { // slides away behind the panel
        name: "LittleGroup"
        anchorMin: "0,1"; anchorMax: "0,1"; pivot: "1,1"
        sizeDelta: "82,70"; anchoredPosition: "0,-12"
        CanvasGroup { alpha: 0 }
        VerticalLayoutGroup { spacing: 8; paddingRight: 12 }
        Ui_little_group { id: buttons }
    }
    Node {
        id: shadow
        name: "Shadow"
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { color: Theme.primaryDark }
    }
    Node {
        id: head
        name: "Head"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        sizeDelta: "0,80"
    }
    Node {
        id: pages
        name: "Pages"
        anchorMin: "0,0"; anchorMax: "1,1"
        sizeDelta: "0,-80"; anchoredPosition: "0,-40"

        Node {
            name: "Main"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"

            Node { name: "Container"; anchorMin: "0,0"; anchorMax: "1,1" }
        }
    }
    Node {
        id: point
        name: "MpPoint"
        anchorMin: "0,0.5"; anchorMax: "0,0.5"
    }
}
