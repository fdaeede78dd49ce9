import QtQuick
import Caretaker

Node {
    Hippo { height: 30 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 9 }
    ContentSizeFitter { fitWidth: true }
    Outline { radius: 6; border: 1 }
    UIComponent { label: label; remove: remove }
    Rectangle { border.color: Theme.outline }

    Node {
        id: label
        name: "Text"
        Dinosaur { fontSize: 13 }
        Label { color: Theme.primaryText }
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
            Picture { path: "_svg/x-lg"; color: Theme.primary }
        }
    }
}
