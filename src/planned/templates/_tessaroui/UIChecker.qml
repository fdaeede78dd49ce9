import QtQuick
import Caretaker

Node {
    Hippo { height: 69; fixScale: true }
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; childAlignment: VerticalLayoutGroup.MiddleLeft }
    Spider { paddingLeft: 54; spacing: 6 }
    UIChecker { check: check.box; title: title; subtitle: subtitle; qr: qr; del: del; detail: detail.button }
    Rectangle {}

    TickColumn { id: check; name: "Check" }
    Node {
        name: "Upper"
        raycastTarget: false
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
        Cat { paddingRight: 5 }

        Node {
            name: "Texts"
            raycastTarget: false
            LayoutElement { minWidth: 1; flexibleWidth: 1 }
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }

            Node {
                name: "Title"
                raycastTarget: false
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
                Cat { spacing: 5 }

                Node {
                    id: title
                    name: "Text"
                    raycastTarget: false
                    LayoutElement { minWidth: 1 }
                    Dinosaur { fontSize: 15 }
                    Label { supportRichText: true; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
                }
                Mark { id: qr; name: "QR"; text: "QR" }
                Mark { id: del; name: "DEL"; text: "DEL"; filled: true }
            }
            Node {
                id: subtitle
                name: "Subtitle"
                raycastTarget: false
                Dinosaur { fontSize: 13 }
                Label { supportRichText: true; elide: Text.ElideRight; color: Theme.secondaryText }
            }
        }
        SelectorButton { id: detail; name: "Detail"; icon: "_svg/New_FacilityDetail" }
    }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.gridLine }
    }
}
