import QtQuick
import Caretaker

Node {
    // All sort keys have equal widths.
    LayoutElement { minWidth: 0; preferredWidth: 0 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
    Cat { paddingLeft: 4; paddingRight: 4; spacing: 4; global_FixScale: false }
    Toggle { id: toggle }
    UISortByItem { label: label; arrow: arrow }
    Item {}

    Node {
        id: label
        name: "Text"
        raycastTarget: false
        Dinosaur { maxSize: 12; global_FixScale: false }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: toggle.isOn
            color: toggle.isOn ? Theme.primaryText : Theme.secondaryText
        }
    }
    Node {
        id: arrow
        name: "Arrow"
        active: toggle.isOn
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 9; _m_MinWidthFIX: true; global_FixScale: false }
        Picture { path: "_svg/New_Sort"; color: Theme.primary }
    }
    Node {
        name: "Marker"
        active: toggle.isOn
        raycastTarget: false
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { height: 2; global_FixScale: false }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.primary }
    }
}
