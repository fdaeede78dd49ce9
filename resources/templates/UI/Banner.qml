import QtQuick
import Caretaker

// A message: a white plate with a blue left edge. It is as wide as its place in the header, and as high as its text.
Node {
    id: banner
    property alias label: label
    property alias plate: ground
    property bool fading: opacity < 1
    LayoutElement_Multiresolution { m_MinHeightFIX: 44; _m_MinHeightFIX: true; flexibleWidth: 1; global_FixScale: false }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 18; paddingRight: 12; paddingTop: 4; paddingBottom: 4; global_FixScale: false }
    Shadow { drop: 10; blur: 36; strength: 0.34 }

    Node {
        name: "Plate"
        // Fades as a whole, because the blue rectangle would otherwise shine through the white one above it.
        layer.enabled: banner.fading
        anchorMin: "0,0"; anchorMax: "1,1"
        LayoutElement { ignoreLayout: true }
        Outline { radius: 10; global_FixScale: false }
        // Narrow, because it would also be visible at the edges of the white one above it.
        Rectangle { width: 2 * radius; height: parent.height; color: Theme.secondary }

        Node {
            id: ground
            name: "Ground"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 6; global_FixScale: false }
            Outline { radius: 10; global_FixScale: false }
            Rectangle { anchors { fill: parent; leftMargin: -radius } }
        }
    }
    Node {
        id: label
        name: "Text"
        raycastTarget: false
        LayoutElement { minWidth: 1; flexibleWidth: 1 }
        Dinosaur { fontSize: 15; global_FixScale: false }
        SmallIfLong {}
        Label { width: parent.width; wrapMode: Text.Wrap; font.bold: true; color: Theme.primaryDark }
    }
}
