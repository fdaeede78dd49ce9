import QtQuick
import Caretaker

Node {
    Hippo { height: 48 }
    LayoutElement_Multiresolution { enabled: false; _m_PreferredHeightFIX: true }
    CanvasGroup { id: group }
    Button {}
    UIItemBase {}
    Rectangle { anchors.fill: parent }

    Node {
        name: "Text"
        opacity: group.interactable ? 1 : 0.5
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16; right: 32 }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; elide: Text.ElideRight; color: "#0F1E27" }
    }
}
