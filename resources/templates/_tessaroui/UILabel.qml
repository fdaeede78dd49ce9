import QtQuick
import Caretaker

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 4; paddingBottom: 4; spacing: 8 }
    Button {}
    UILabel {}
    Rectangle { color: "transparent" }

    Node {
        name: "Icon"
        LayoutElement_Multiresolution { m_MinWidthFIX: 18; _m_MinWidthFIX: true; m_MinHeightFIX: 18; _m_MinHeightFIX: true }
        Picture {}
    }
    Node {
        name: "Text"
        Dinosaur { fontSize: 15 }
        Label { wrapMode: Text.Wrap; font.bold: true; color: Theme.primaryText }
    }
}
