import QtQuick
import Caretaker

// Shows a message with its date, its subject and the first two lines of its text.
Node {
    LayoutElement { flexibleHeight: 0 }
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; childAlignment: VerticalLayoutGroup.MiddleLeft }
    Spider { paddingLeft: 16; paddingRight: 16; paddingBottom: 4; spacing: 6; global_FixScale: false }
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UIMSCell { title: title; dot: dot; rows: rows }
    Rectangle {}

    component Words: Node {
        property alias font: label.font
        property alias lines: label.maximumLineCount
        property alias size: size.fontSize
        Node {
            name: "Left"
            LayoutElement { minWidth: 1 }
            Dinosaur { id: size }
            // Has no fixed height, so that the text determines the height of the row.
            Label { id: label; width: parent.width; wrapMode: Text.Wrap; elide: Text.ElideRight }
        }
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    }

    Node {
        name: "Head"
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
        Cat { spacing: 8 }

        Node {
            id: title
            name: "Title"
            LayoutElement { minWidth: 1 }
            Dinosaur { fontSize: 13 }
            Label { elide: Text.ElideRight }
        }
        Node {
            id: dot
            name: "Dot"
            LayoutElement_Multiresolution { m_MinWidthFIX: 9; _m_MinWidthFIX: true; m_MinHeightFIX: 9; _m_MinHeightFIX: true }
            Outline { radius: 4.5 }
            Rectangle { color: Theme.badge }
        }
    }
    Node {
        id: rows
        name: "Rows"
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
        Spider { spacing: 4; global_FixScale: false }
        Words { size: 15; font.bold: true; lines: 1 }
        Words { size: 13; lines: 2 }
    }
    Node {
        name: "Gap"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 4; fixScale: true }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.page }
    }
}
