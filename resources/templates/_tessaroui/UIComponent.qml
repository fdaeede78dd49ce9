import QtQuick
import Caretaker

Node {
    Hippo { height: 30 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 9 }
    ContentSizeFitter { fitWidth: true }
    Outline { radius: 6; border: 1 }
    UIComponent { label: label; remove: remove }
    Rectangle { anchors.fill: parent; border.color: "#7C8A93" }

    Node {
        id: label
        name: "Text"
        Dinosaur { fontSize: 13 }
        Label { anchors.fill: parent; color: "#0F1E27" }
    }
    Node {
        id: remove
        name: "Delete"
        LayoutElement_Multiresolution { m_MinWidthFIX: 32; _m_MinWidthFIX: true }
        Button {}
        Item { anchors { fill: parent; margins: -6 } }

        Node {
            name: "Icon"
            Hippo { width: 13; height: 13 }
            ColorRainbow {}
            Picture { anchors.fill: parent; path: "_svg/x-lg" }
        }
    }
}
