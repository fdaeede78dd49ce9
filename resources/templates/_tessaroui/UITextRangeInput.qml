import QtQuick
import Caretaker
import "Field"

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8 }
    UITextRangeInput {}
    Rectangle { anchors.fill: parent }

    Node {
        name: "TextLeft"
        LayoutElement_Multiresolution { preferredWidth: 0; flexibleWidth: 1.5; m_MinHeightFIX: 30; _m_MinHeightFIX: true }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; wrapMode: Text.Wrap }
    }
    Node {
        name: "TextRightV1"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; color: "#0F1E27" }
    }
    Line {}
    Node {
        name: "TextRightV2"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; color: "#0F1E27" }
    }
}
