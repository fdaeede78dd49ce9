import QtQuick
import Caretaker

Node {
    name: "LowMemoryWarning"
    Canvas { sortingOrder: 1001 }
    LowMemoryWarning {}

    Node {
        SafeArea {}

        // At this position, the warning covers neither the notification banner nor the title of the scene
        // "Login".
        Node {
            name: "Warning"
            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
            Hippo { posY: -122; fix_Landscape: true; lan_DPosY: 54 }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
            Cat { paddingLeft: 14; paddingRight: 16; paddingTop: 8; paddingBottom: 8; spacing: 8 }
            ContentSizeFitter { fitWidth: true; fitHeight: true }
            CanvasGroup { alpha: 0; blocksRaycasts: false }
            Warning {}
            Outline { radius: 10 }
            Rectangle { color: Theme.badge }

            Node {
                name: "Icon"
                LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
                Picture { path: "_svg/New_Memory" }
            }
            Node {
                name: "Text"
                Dinosaur { fontSize: 15 }
                Translator {}
                Label { font.bold: true; color: "white"; text: "[[記憶體不足]]" }
            }
        }
    }
}
