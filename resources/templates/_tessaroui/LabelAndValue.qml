import QtQuick
import Caretaker

// A label with its value.
Node {
    id: row
    property bool valueFirst // it stands at the right end, and gets its room before the label
    RowHeight { least: 44 }
    LayoutElement { minWidth: 0 } // a long word doesn't widen it
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 11; paddingBottom: 11; spacing: 8 }
    Rectangle { anchors.fill: parent }

    Node {
        name: "TextLeft"
        LabelCell { cell: row.valueFirst ? LayoutElement.Value : LayoutElement.Label; keepsWords: row.valueFirst; flexibleWidth: row.valueFirst ? 1 : 0; global_FixScale: row.valueFirst }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap }
    }
    Node {
        name: "TextRight"
        LayoutElement { cell: LayoutElement.Value; preferredWidth: row.valueFirst ? -1 : 0; flexibleWidth: row.valueFirst ? 0 : 1; keepsWords: row.valueFirst }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
