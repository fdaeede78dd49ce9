import QtQuick
import Caretaker
import "../../_tessaroui/Field"

MenuRow {
    UIItemInputField {}
    MenuText { name: "Text"; anchorMax: "0.4,1"; fit: Text.HorizontalFit }

    Line {
        id: line
        name: "Input"
        wholeRow: false
        anchorMin: "0.4,0.5"; anchorMax: "1,0.5"
        Hippo { right: 12; height: 36 }

        InputHint { input: line.input }
    }
}
