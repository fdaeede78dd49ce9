import QtQuick
import Caretaker
import "Field"

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 7; paddingBottom: 7; spacing: 8 }
    UIInputTextLRXL {}
    Rectangle {}

    Node {
        name: "Label"
        Dinosaur { fontSize: 15 }
        Label {}
    }
    Line {}
    Node {
        name: "TXT"
        raycastTarget: false
        Dinosaur { fontSize: 15 }
        Label {}
    }
}
