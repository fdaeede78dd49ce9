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

        Node {
            name: "Placeholder"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            LayoutElement { ignoreLayout: true }
            Hippo { left: 9; right: 9 }
            Dinosaur { minSize: 8; maxSize: 15 }
            Label { anchors.fill: parent; fontSizeMode: Text.HorizontalFit; elide: Text.ElideRight; visible: !line.input.text && !line.input.preeditText; color: Theme.placeholder }
        }
    }
}
