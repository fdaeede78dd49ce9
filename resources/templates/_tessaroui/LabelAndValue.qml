import QtQuick
import Caretaker

// The base of rows with a label and a value.
Node {
    property alias labelCell: labelCell
    property alias valueCell: valueCell
    RowHeight { least: 44 }
    LayoutElement { minWidth: 0 } // long words don't increase the width of the row
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 11; paddingBottom: 11; spacing: 8 }
    Rectangle {}

    Node {
        name: "TextLeft"
        LabelCell { id: labelCell }
        Dinosaur { fontSize: 15 }
        Label { verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap }
    }
    Node {
        name: "TextRight"
        LayoutElement { id: valueCell; cell: LayoutElement.Value; preferredWidth: 0; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { verticalAlignment: Text.AlignTop; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
