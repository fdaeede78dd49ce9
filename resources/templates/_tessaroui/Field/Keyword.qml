import QtQuick
import Caretaker

// A search field with an icon and a placeholder text.
Box {
    property alias hintNode: hintNode
    property alias hint: hint.text
    element: line.input
    LayoutElement_Multiresolution { m_MinHeightFIX: 44; _m_MinHeightFIX: true }
    Spider { paddingLeft: 40; paddingRight: 12 }

    Node {
        name: "Icon"
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
        LayoutElement { ignoreLayout: true }
        Hippo { width: 18; height: 18; posX: 12 }
        Picture { path: "_svg/New_Search"; color: Theme.primary }
    }
    Node {
        id: hintNode
        name: "Hint"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        LayoutElement { ignoreLayout: true }
        Hippo { left: 40; right: 12 }
        Translator {}
        Dinosaur { maxSize: 15 }
        Label { id: hint; fontSizeMode: Text.HorizontalFit; elide: Text.ElideRight; visible: !line.input.text && !line.input.preeditText; color: Theme.placeholder }
    }
    OneLine { id: line }
}
