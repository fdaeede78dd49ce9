import QtQuick
import Caretaker
import "Field"

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8; leastWidth: 300 }
    UIComponentView { label: label; plus: plus; chips: chips }
    Rectangle {}

    FieldLabel { id: label; name: "Label"; LabelCell {} }
    Node {
        name: "Answer"
        LayoutElement { preferredWidth: 0; flexibleWidth: 1 }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
        Cat { spacing: 8 }

        Node {
            id: chips
            name: "Chips"
            LayoutElement { preferredWidth: 0; flexibleWidth: 1 }
            FlowLayoutGroup {}
            Pig { spacingX: 6; spacingY: 6 }
        }
        Node {
            id: plus
            name: "Plus"
            LayoutElement_Multiresolution { m_MinWidthFIX: 44; _m_MinWidthFIX: true; m_MinHeightFIX: 30; _m_MinHeightFIX: true; global_FixScale: false }
            Button {}
            Item { anchors { fill: parent; topMargin: -7; bottomMargin: -7 } }

            Node {
                name: "Icon"
                anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
                Hippo { width: 22; height: 22 }
                Picture { path: "_svg/New_Add_Circle_Plus"; color: Theme.primary }
            }
        }
    }
}
