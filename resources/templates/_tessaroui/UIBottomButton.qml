import QtQuick
import Caretaker

// The floating button of a page. Its `z` keeps it above nodes that are added later.
Node {
    z: 1
    anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"
    Hippo { height: 44; posX: -12; posY: 12 }
    LayoutElement { ignoreLayout: true }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
    Cat { paddingLeft: 8; paddingRight: 8; spacing: 7 }
    Button {}
    Floating {}
    UIBottomButton { icon: icon; label: label; redDot: redDot }
    Outline { radius: 6 }
    Shadow { drop: 3; blur: 10; strength: 0.16 }
    Rectangle { color: Theme.primary }

    Node {
        id: icon
        name: "Icon"
        LayoutElement_Multiresolution { m_MinWidthFIX: 19; _m_MinWidthFIX: true; m_MinHeightFIX: 19; _m_MinHeightFIX: true }
        Picture {}
    }
    Node {
        id: label
        name: "Text"
        // Room for a second line. Font sizes are whole pixels, so two lines may be a little higher than the button.
        LayoutElement_Multiresolution { m_MinHeightFIX: 45; _m_MinHeightFIX: true; flexibleHeight: 1; global_FixScale: false }
        Dinosaur { maxSize: 15 }
        Label { fontSizeMode: Text.Fit; font.bold: true; color: "white" }
    }
    Node {
        id: redDot
        name: "RedDot"
        anchorMin: "1,1"; anchorMax: "1,1"
        Hippo { width: 13; height: 13; posX: -2; posY: -2 }
        LayoutElement { ignoreLayout: true }
        CanvasGroup { blocksRaycasts: false }
        Outline { radius: 6.5; border: 2 }
        Rectangle { color: Theme.badge; border.color: "white" }
    }
}
