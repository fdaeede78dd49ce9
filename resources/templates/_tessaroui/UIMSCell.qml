import QtQuick
import Caretaker

Node {
    LayoutElement { flexibleHeight: 0 }
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UIMSCell { title: title; dot: dot; quickViews: quickViews; rows: rows }
    Rectangle {}

    Node {
        name: "Head"
        LayoutElement_Multiresolution { fixScale: true; m_MinHeightFIX: 41; _m_MinHeightFIX: true; m_PreferredHeightFIX: 41; _m_PreferredHeightFIX: true }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
        Cat { paddingLeft: 16; paddingRight: 16; spacing: 8; global_FixScale: false }

        Node {
            id: title
            name: "Title"
            LayoutElement { minWidth: 1 } // with the width 0, an elided text would lose its implicit width
            Dinosaur { fontSize: 17 }
            Label { elide: Text.ElideRight; font.bold: true }
        }
        Node {
            id: dot
            name: "Dot"
            LayoutElement_Multiresolution { m_MinWidthFIX: 9; _m_MinWidthFIX: true; m_MinHeightFIX: 9; _m_MinHeightFIX: true }
            Outline { radius: 4.5 }
            Rectangle { color: Theme.badge }
        }
    }
    Node {
        id: quickViews
        name: "QuickViews"
        LayoutElement {}
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { spacing: 8; paddingLeft: 16; paddingBottom: 10; global_FixScale: false }
        QuickViewGrid { margin: 32; tagsGrow: true }
    }
    Node {
        id: rows
        name: "Rows"
        LayoutElement { minHeight: 0; preferredHeight: 0; flexibleHeight: 1 }
        TableLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    }
    Node {
        name: "Gap"
        LayoutElement_Multiresolution { fixScale: true; m_MinHeightFIX: 4; _m_MinHeightFIX: true; m_PreferredHeightFIX: 4; _m_PreferredHeightFIX: true }
        Rectangle { color: Theme.page }
    }
}
