import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Spider { paddingBottom: 9 }
    ContentSizeFitter { fitHeight: true }
    UISearchPicker { title: title; selectAll: selectAll; more: more; moreText: moreText; arrow: arrow; box: box }

    // The touch area of a button in the head. It extends slightly above the head, because the touch areas
    // of the chips below cover its lower edge.
    component Touch: Item {
        // The height of the head, which is also the minimum width of a touch area.
        readonly property real least: parent.parent.height
        y: least - parent.y - height; height: least * 1.05
    }

    Node {
        name: "Head"
        LayoutElement_Multiresolution { m_MinHeightFIX: 44; _m_MinHeightFIX: true }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { paddingLeft: 30; paddingRight: 30; paddingTop: 5; paddingBottom: 5; spacing: 12; fixScale: true; global_FixScale: false }

        Node {
            id: title
            name: "Title"
            LayoutElement { minWidth: 0; preferredWidth: 0; flexibleWidth: 1 }
            Dinosaur { fontSize: 15 }
            Label { wrapMode: Text.Wrap; font.bold: true; color: Theme.primaryText }
        }
        Node {
            id: selectAll
            name: "SelectAll"
            Button {}
            Translator {}
            Dinosaur { fontSize: 13 }
            // If the touch area is wider than the text, it extends to the left, where there is no other
            // button.
            Touch { x: parent.width + parent.height / 4 - width; width: Math.max(parent.width + parent.height / 2, least) }
            Label { font.bold: true; text: "[[全選]]"; color: Theme.primary }
        }
        Node {
            id: more
            name: "More"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 6; spacing: 4 }
            Button {}
            Touch { width: parent.width + parent.height / 2 }

            Node {
                id: moreText
                name: "Text"
                Dinosaur { fontSize: 13 }
                Label { font.bold: true; color: Theme.primary }
            }
            Node {
                id: arrow
                name: "Arrow"
                rotation: 90
                LayoutElement_Multiresolution { m_MinWidthFIX: 12; _m_MinWidthFIX: true; m_MinHeightFIX: 12; _m_MinHeightFIX: true }
                Picture { path: "_svg/New_ArrowR"; color: Theme.primary }
            }
        }
    }
    Node {
        id: box
        name: "Chips"
        LayoutElement {}
    }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        LayoutElement { ignoreLayout: true }
        Hippo { height: 1 }
        Rectangle { color: Theme.gridLine }
    }
}
