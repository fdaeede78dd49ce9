import QtQuick
import Caretaker

// The icon and text of a tab in the toolbar. The text shrinks to fit, because the toolbar has a fixed height.
Node {
    property alias icon: icon
    property alias label: label
    property bool on
    property color color: "white"
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; childAlignment: VerticalLayoutGroup.MiddleCenter }
    Spider { paddingLeft: 2; paddingRight: 2; global_FixScale: false }

    Node {
        id: icon
        name: "Icon"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinHeightFIX: 26; _m_MinHeightFIX: true; global_FixScale: false }
        Picture { color: icon.parent.color }
    }
    Node {
        id: label
        name: "Text"
        raycastTarget: false
        LayoutElement_Multiresolution { m_PreferredHeightFIX: 19; _m_PreferredHeightFIX: true; global_FixScale: false }
        Dinosaur { minSize: 7; maxSize: 13; global_FixScale: false }
        Label {
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: on
            color: label.parent.color
        }
    }
}
