import QtQuick
import Caretaker

// A box for a keyword.
Box {
    property alias hintNode: hintNode
    property alias hint: hint.text
    element: input
    LayoutElement_Multiresolution { m_MinHeightFIX: 44; _m_MinHeightFIX: true }
    Spider { paddingLeft: 40; paddingRight: 12 }

    Node {
        name: "Icon"
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
        LayoutElement { ignoreLayout: true }
        Hippo { width: 18; height: 18; posX: 12 }
        ColorRainbow {}
        Picture { anchors.fill: parent; path: "_svg/New_Search" }
    }
    Node {
        id: hintNode
        name: "Hint"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        LayoutElement { ignoreLayout: true }
        Hippo { left: 40; right: 12 }
        Translator {}
        Dinosaur { fontSize: 15 }
        Label { id: hint; anchors.fill: parent; elide: Text.ElideRight; visible: !input.text && !input.preeditText; color: "#6E7B83" }
    }
    Node {
        name: "Text"
        clip: true
        Dinosaur { fontSize: 15 }
        TextInput {
            id: input
            anchors.fill: parent
            verticalAlignment: TextInput.AlignVCenter
            activeFocusOnPress: false
            color: "#0F1E27"
            selectionColor: "#9ADBFC"
            selectedTextColor: color
            cursorDelegate: Caret {}
        }
    }
}
