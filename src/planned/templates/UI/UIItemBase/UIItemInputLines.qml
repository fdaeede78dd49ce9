import QtQuick
import Caretaker
import "../../_tessaroui/Field"

// A row with an input field. Its height grows with the entered text.
Node {
    RowHeight { least: 48 }
    LayoutElement { preferredHeight: lines.height + 2 * lines.y }
    UIItemInputField {}
    Rectangle {}

    MenuText { name: "Text"; anchorMax: "0.4,1"; fit: Text.HorizontalFit }

    Lines {
        id: lines
        name: "Input"
        wholeRow: false
        anchorMin: "0.4,1"; anchorMax: "1,1"; pivot: "0.5,1"
        ContentSizeFitter { fitHeight: true }
        Hippo { right: 12; posY: -6 }

        InputHint { input: lines.input }
    }
}
