import QtQuick
import Caretaker

Node {
    Hippo { height: 69; fixScale: true }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 54; paddingRight: 5; global_FixScale: false }
    CanvasGroup {}
    ButtonHelper { m_pressColor: Theme.pressed }
    UISelector3 { check: check.box; name: name; address: address; trash: trash; arrow: arrow }
    Rectangle {}

    TickColumn { id: check; name: "Check"; marginGrows: false }
    Node {
        name: "Texts"
        raycastTarget: false
        LayoutElement { minWidth: 1; flexibleWidth: 1 }
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }

        Node {
            id: name
            name: "Name"
            raycastTarget: false
            Dinosaur { fontSize: 15 }
            Label { elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
        }
        Node {
            id: address
            name: "Address"
            raycastTarget: false
            Dinosaur { maxSize: 13; growsHalf: true }
            Label { fontSizeMode: Text.HorizontalFit; elide: Text.ElideRight; color: Theme.secondaryText }
        }
    }
    SelectorButton { id: trash; name: "Trash"; icon: "_svg/New_Trash" }
    SelectorArrow { id: arrow; name: "Arrow" }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.gridLine }
    }
}
