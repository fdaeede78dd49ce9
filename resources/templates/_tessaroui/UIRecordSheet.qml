import QtQuick
import Caretaker

SheetFrame {
    id: sheet
    name: "RecordSheet"
    UIRecordSheet { close: close; title: sheet.titleNode; strip: strip; name: text; qr: qr; del: del; area: area }

    head: HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
    below: [
        Node {
            name: "Ground"
            anchorMin: "0,0"; anchorMax: "1,1"
            Rectangle { color: Theme.page }
        },
        Node {
            id: strip
            name: "Strip"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 54; global_FixScale: false }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 16; paddingRight: 16; spacing: 8; global_FixScale: false }
            Rectangle {}

            Node {
                id: text
                name: "Text"
                raycastTarget: false
                LayoutElement { minWidth: 1; flexibleHeight: 1 }
                Dinosaur { maxSize: 17; global_FixScale: false }
                Label { verticalAlignment: Text.AlignVCenter; supportRichText: true; fontSizeMode: Text.VerticalFit; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
            }
            Mark { id: qr; name: "QR"; text: "QR" }
            Mark { id: del; name: "DEL"; text: "DEL"; filled: true }
        },
        Node {
            id: area
            name: "Area"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 54; global_FixScale: false }
        }
    ]
}
