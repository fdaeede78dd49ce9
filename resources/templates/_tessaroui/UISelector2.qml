import QtQuick
import Caretaker

Node {
    Hippo { height: 94; fixScale: true }
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; childAlignment: VerticalLayoutGroup.MiddleLeft }
    Spider { paddingLeft: 54; paddingBottom: 2; spacing: 4; global_FixScale: false }
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UISelector2 {
        check: check.box; title: title; subtitle: subtitle; qr: qr; del: del
        detail: detail; arrow: arrow; quickViews: quickViews
    }
    Rectangle {}

    TickColumn { id: check; name: "Check"; marginGrows: false }
    Node {
        name: "Upper"
        raycastTarget: false
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }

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
                    Label { supportRichText: true; wrapMode: Text.Wrap; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
                }
                Mark { id: qr; name: "QR"; text: "QR" }
                Mark { id: del; name: "DEL"; text: "DEL"; filled: true }
            }
            Node {
                id: subtitle
                name: "Subtitle"
                raycastTarget: false
                Dinosaur { fontSize: 13 }
                Label { supportRichText: true; wrapMode: Text.Wrap; elide: Text.ElideRight; color: Theme.secondaryText }
            }
        }
        Node {
            name: "BesideIcons"
            raycastTarget: false
            LayoutElement { minWidth: icons.width; minHeight: icons.height }
        }
    }
    Node {
        id: icons
        name: "Icons"
        raycastTarget: false
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        LayoutElement { ignoreLayout: true }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
        Cat { paddingRight: 5 }
        ContentSizeFitter { fitWidth: true; fitHeight: true }

        SelectorButton { id: detail; name: "Detail"; icon: "_svg/New_FacilityDetail" }
        SelectorArrow { id: arrow; name: "Arrow" }
    }
    Node {
        id: quickViews
        name: "QuickViews"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { spacing: 8; global_FixScale: false }
        QuickViewGrid { margin: 70; tagsGrow: true }
    }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.gridLine }
    }
}
