import QtQuick
import Caretaker

// A page for long lists: a head, and a body that only contains the visible rows. The empty node "Whole" is as
// high as the whole list, to make it scrollable.
Node {
    property alias viewPort: rows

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
        ScrollView { content: whole }
        Rectangle { color: "transparent" }

        Node {
            id: whole
            name: "Whole"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        }
        Node {
            id: rows
            name: "Rows"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        }
    }
}
