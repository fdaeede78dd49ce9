import QtQuick
import Caretaker

Node {
    RowHeight { least: 44 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 54; paddingRight: 16; paddingTop: 8; paddingBottom: 8 }
    Button {}
    UISelectorCell { check: check.box; label: label }
    Rectangle { color: Theme.well }

    TickColumn { id: check; name: "Check" }
    Node {
        id: label
        name: "Text"
        raycastTarget: false
        LayoutElement { minWidth: 1; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { supportRichText: true; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
    SelectorArrow { name: "Arrow" }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.gridLine }
    }
}
