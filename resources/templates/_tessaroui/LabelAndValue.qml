import QtQuick
import Caretaker

// A label with its value.
Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 11; paddingBottom: 11; spacing: 8 }
    Rectangle { anchors.fill: parent }

    Node {
        name: "TextLeft"
        LayoutElement_Multiresolution { m_MinWidthFIX: 92; _m_MinWidthFIX: true; m_PreferredWidthFIX: 92; _m_PreferredWidthFIX: true }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap }
    }
    Node {
        name: "TextRight"
        LayoutElement { preferredWidth: 0; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
