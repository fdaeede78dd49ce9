import QtQuick
import Caretaker

Node {
    Hippo { height: 170; fixScale: true }
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UIFacilityCell { check: check.box; title: title; qr: qr; del: del; photo: photo; rows: [row0, row1, row2, row3] }
    Rectangle {}

    component Row: Node {
        raycastTarget: false
        LayoutElement { minHeight: 0; preferredHeight: 0; flexibleHeight: 1 }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { spacing: 10; fixScale: true; global_FixScale: false }

        Node {
            name: "Label"
            raycastTarget: false
            LayoutElement_Multiresolution { cell: LayoutElement.Label; preferredWidth: 0; m_MinWidthFIX: 58; _m_MinWidthFIX: true; fixScale: true; global_FixScale: false }
            Dinosaur { fontSize: 13; fixScale: true; global_FixScale: false } // leaves room for the value
            Label { elide: Text.ElideRight; color: Theme.secondaryText }
        }
        Node {
            name: "Value"
            raycastTarget: false
            LayoutElement { cell: LayoutElement.Value; minWidth: 0; preferredWidth: 0; flexibleWidth: 1 }
            Dinosaur { fontSize: 14; fixScale: true; growsHalf: true }
            Label { elide: Text.ElideRight; color: Theme.primaryText }
        }
        Node {
            name: "Line"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 1 }
            LayoutElement { ignoreLayout: true }
            Rectangle { color: Theme.rowLine }
        }
    }

    Node {
        name: "Head"
        raycastTarget: false
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { height: 46; fixScale: true }

        TickColumn { id: check; name: "Check"; marginGrows: false }
        Node {
            name: "Name"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 54; right: 16; global_FixScale: false }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { spacing: 5; fixScale: true }

            Node {
                id: title
                name: "Title"
                raycastTarget: false
                LayoutElement { minWidth: 1; flexibleWidth: 1 }
                Dinosaur { fontSize: 17; fixScale: true }
                Label { verticalAlignment: Text.AlignVCenter; supportRichText: true; maximumLineCount: 1; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
            }
            Mark { id: qr; name: "QR"; text: "QR"; grows: true }
            Mark { id: del; name: "DEL"; text: "DEL"; filled: true; grows: true }
        }
    }
    // With a larger text size, this part gets higher. The photo keeps its size, which leaves more room for the
    // texts.
    Node {
        name: "Body"
        raycastTarget: false
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { height: 110; posY: -46; fixScale: true }

        PhotoWell {
            id: photo
            name: "Avatar"
            anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
            Hippo { width: 104; height: 110; _posX: false; fixScale: true; global_FixScale: false }
            Hippo { posX: 16; global_FixScale: false }
        }
        Node {
            name: "Lines"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 134; right: 16; fixScale: true; global_FixScale: false }
            TableLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }

            Node {
                raycastTarget: false
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Hippo { height: 1 }
                LayoutElement { ignoreLayout: true }
                Rectangle { color: Theme.rowLine }
            }
            Row { id: row0; name: "Text0" }
            Row { id: row1; name: "Text1" }
            Row { id: row2; name: "Text2" }
            Row { id: row3; name: "Text3" }
        }
    }
    Node {
        name: "Line"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        Rectangle { color: Theme.gridLine }
    }
}
