import QtQuick
import Caretaker

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8; leastWidth: 300 }
    UIInputTextXL {}
    Rectangle { anchors.fill: parent }

    Node {
        name: "Label"
        LabelCell { m_MinHeightFIX: 30; _m_MinHeightFIX: true }
        Dinosaur { fontSize: 15 }
        Label { anchors.fill: parent; wrapMode: Text.Wrap }
    }
}
