import QtQuick
import Caretaker

// A notification: a text on a dark background with a blue left edge. It is 360 points wide, or less on narrow
// screens.
Node {
    id: banner
    property alias label: label
    property alias plate: plate
    property alias mostLines: text.maximumLineCount
    property bool fading: opacity < 1
    LayoutElement_Multiresolution { m_PreferredWidthFIX: 360; _m_PreferredWidthFIX: true; m_MinHeightFIX: 52; _m_MinHeightFIX: true; flexibleWidth: 0 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 18; paddingRight: 12; paddingTop: 6; paddingBottom: 6 }
    Shadow { drop: 10; blur: 36; strength: 0.34 }

    Node {
        id: plate
        name: "Plate"
        // Fades as a whole, because the blue rectangle would otherwise shine through the dark one above it.
        layer.enabled: banner.fading
        anchorMin: "0,0"; anchorMax: "1,1"
        LayoutElement { ignoreLayout: true }
        Outline { radius: 10 }
        Rectangle { color: Theme.secondary }

        Node {
            name: "Ground"
            clip: true
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 6 }
            Outline { radius: 10 }
            Rectangle { anchors { fill: parent; leftMargin: -radius } color: Theme.primaryDark }
        }
    }
    Node {
        id: label
        name: "Text"
        raycastTarget: false
        LayoutElement { minWidth: 1; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { id: text; width: parent.width; wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; font.bold: true; color: "white" }
    }
}
