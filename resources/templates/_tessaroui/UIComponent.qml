import QtQuick
import Caretaker

Node {
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    LayoutElement_Multiresolution { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
    Cat { paddingLeft: 9; paddingTop: 3; paddingBottom: 3 }
    ContentSizeFitter { fitWidth: true; fitHeight: true }
    Outline { radius: 6; border: 1 }
    UIComponent { label: label; remove: remove }
    Rectangle { border.color: Theme.outline }

    Node {
        id: label
        name: "Text"
        Dinosaur { fontSize: 13 }
        Label { wrapMode: Text.Wrap; color: Theme.primaryText }
    }
    Node {
        id: remove
        name: "Delete"
        LayoutElement_Multiresolution { m_MinWidthFIX: 32; _m_MinWidthFIX: true }
        Button {}
        Item { anchors { fill: parent; margins: -6; topMargin: -9; bottomMargin: -9 } }

        Node {
            name: "Icon"
            Hippo { width: 13; height: 13 }
            Picture { path: "_svg/x-lg"; color: Theme.primary }
        }
    }
}
