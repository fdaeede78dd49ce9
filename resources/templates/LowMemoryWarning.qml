import QtQuick
import Caretaker

Node {
    name: "LowMemoryWarning"
    Canvas { sortingOrder: 999 } // behind messages
    LowMemoryWarning {}

    Node {
        SafeArea {}

        Node {
            name: "Place"
            anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
            HeaderGap {}
            CanvasGroup {}
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.UpperCenter }
            ContentSizeFitter { fitHeight: true }

            Node {
                name: "Warning"
                active: false
                LayoutElement_Multiresolution { m_MinHeightFIX: 44; _m_MinHeightFIX: true; global_FixScale: false }
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
                Cat { paddingLeft: 14; paddingRight: 16; spacing: 8; global_FixScale: false }
                CanvasGroup { alpha: 0; blocksRaycasts: false }
                Warning {}
                Outline { radius: 10; global_FixScale: false }
                Rectangle { color: Theme.badge }

                Node {
                    name: "Icon"
                    LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true; global_FixScale: false }
                    Picture { path: "_svg/New_Memory" }
                }
                Node {
                    name: "Text"
                    Dinosaur { fontSize: 15; global_FixScale: false }
                    Translator {}
                    Label { font.bold: true; color: "white"; text: "[[記憶體不足]]" }
                }
            }
        }
    }
}
