import QtQuick
import Caretaker

Node {
    id: row
    // The height of the icon buttons relative to the row. It centres them beside the value, also if that is
    // below the title.
    readonly property real valuePart: group.isColumn ? 2 - (2 * value.y + value.height) / height : 1
    RowHeight { least: 52 }
    LayoutElement { minWidth: 0 } // long words don't increase the width of the row
    // A title that needs more than two lines is placed above the value and its icons.
    HorizontalLayoutGroup { id: group; mostLines: 2; controlWidth: true; controlHeight: true; childAlignment: isColumn ? HorizontalLayoutGroup.MiddleRight : HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 76; paddingTop: 8; paddingBottom: 8; spacing: 12 }
    Button {}
    UITextTextIcon { left: left; right: right; qr: qr; del: del; icon: icon; button0: button0; button1: button1; lines: [line0, line1] }
    Rectangle {}

    component IconButton: Node {
        property real part
        anchorMin: "1,0"; anchorMax: Qt.point(1, part); pivot: "1,0.5"
        LayoutElement { ignoreLayout: true }
        CanvasGroup {}
        Button {}
        Item {}
    }
    component Icon: Node {
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        Picture { color: Theme.primary }
    }
    component Line: Node {
        anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
        Rectangle { color: Theme.rowLine }
    }

    Node {
        id: icon
        name: "Icon"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        Picture { color: Theme.primary }
    }
    Node {
        id: left
        name: "TextLeft"
        raycastTarget: false
        // The value has priority over the title when widths are assigned.
        LayoutElement_Multiresolution { cell: LayoutElement.Value; keepsWords: true; m_MinWidthFIX: 80; _m_MinWidthFIX: true; preferredWidth: 0; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { wrapMode: Text.Wrap }
    }
    Node {
        id: value
        raycastTarget: false
        LayoutElement { keepsWords: true }
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: VerticalLayoutGroup.MiddleRight }

        Node {
            id: right
            name: "TextRight"
            raycastTarget: false
            LayoutElement { cell: LayoutElement.Value; keepsWords: true }
            Dinosaur { fontSize: 15 }
            Label { horizontalAlignment: Text.AlignRight; wrapMode: Text.Wrap; color: Theme.primaryText }
        }
        Node {
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
            Cat { spacing: 4 }
            Mark { id: qr; name: "QR"; text: "QR"; grows: true }
            Mark { id: del; name: "DEL"; text: "DEL"; filled: true; grows: true }
        }
    }

    IconButton {
        id: button0
        name: "Button0"
        part: row.valuePart
        Hippo { width: 44; posX: -55 }
        Icon { Hippo { width: 18; height: 18; posX: -2 } }
        Line { id: line0; Hippo { width: 1; top: 8; bottom: 8; posX: -25 } }
    }
    IconButton {
        id: button1
        name: "Button1"
        part: row.valuePart
        Hippo { width: 47 }
        Icon { Hippo { width: 18; height: 18; posX: -16 } }
        Line { id: line1; Hippo { width: 1; top: 8; bottom: 8; posX: -40 } }
    }
}
