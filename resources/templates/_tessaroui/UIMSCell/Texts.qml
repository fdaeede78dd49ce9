import QtQuick
import Caretaker

Node {
    name: "Texts"
    LayoutElement { minHeight: 0; preferredHeight: 0; flexibleHeight: 1 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; spacing: 12; global_FixScale: false }

    Node {
        name: "Line"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { left: 16; right: 16; height: 1; global_FixScale: false }
        LayoutElement { ignoreLayout: true }
        Rectangle { color: Theme.rowLine }
    }
    Node {
        name: "Left"
        LayoutElement_Multiresolution { cell: LayoutElement.Label; preferredWidth: 0; m_MinWidthFIX: 60; _m_MinWidthFIX: true; global_FixScale: false }
        Dinosaur { fontSize: 13; growsHalf: true }
        Label { maximumLineCount: 1; elide: Text.ElideRight }
    }
    Node {
        name: "Right"
        LayoutElement { minWidth: 0; preferredWidth: 0; flexibleWidth: 1 }
        Dinosaur { maxSize: 15 }
        Label {
            // Compensates for the tab character that UIMSCell puts before each value.
            anchors { fill: parent; leftMargin: -80 }
            fontSizeMode: Text.HorizontalFit
            maximumLineCount: 1
            elide: Text.ElideRight
        }
    }
}
