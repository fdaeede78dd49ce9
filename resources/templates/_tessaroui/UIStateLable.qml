import QtQuick
import Caretaker

// The strip above a checklist has a fixed height, so its texts shrink to fit.
Node {
    ButtonHelper { m_pressColor: Theme.pressed }
    UIStateLable { check: check.box; label: label; quickViews: quickViews }
    Rectangle {}

    TickColumn { id: check; name: "Check"; marginGrows: false }
    Node {
        id: label
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 54; right: 16; top: 7; bottom: 44; global_FixScale: false }
        Dinosaur { maxSize: 17; global_FixScale: false }
        Label {
            verticalAlignment: Text.AlignBottom
            supportRichText: true
            fontSizeMode: Text.VerticalFit
            elide: Text.ElideRight
            font.bold: true
            color: Theme.primaryText
        }
    }
    Node {
        id: quickViews
        name: "QuickViews"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { left: 54; height: 22; posY: 17; global_FixScale: false }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { spacing: 8; global_FixScale: false }
        QuickViewGrid { margin: 70 }
    }
    Node {
        name: "Line"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        Rectangle { color: Theme.gridLine }
    }
}
