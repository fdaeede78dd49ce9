import QtQuick
import Caretaker
import "Field"

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8; leastWidth: 300 }
    UIInputTextXL {}
    Rectangle {}

    FieldLabel { name: "Label"; LabelCell {} }
}
