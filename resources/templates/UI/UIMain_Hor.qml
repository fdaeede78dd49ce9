import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    UIMain_Hor { viewer: viewer; toolbar: toolbar }
    ColorRainbow { colorKey: ColorRainbow.PrimaryDarkColor }
    Rectangle { anchors.fill: parent }

    Node {
        name: "Safe"
        SafeArea {}
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }

        Node {
            id: viewer
            name: "Viewer"
            clip: true
            LayoutElement { flexibleWidth: 1 }
            Rectangle { anchors.fill: parent; color: "#F6F6F6" }
        }
        Node {
            id: toolbar
            name: "Toolbar"
            LayoutElement_Multiresolution { m_MinWidthFIX: 60; _m_MinWidthFIX: true; fixScale: true; global_FixScale: false }
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
        }
    }
}
