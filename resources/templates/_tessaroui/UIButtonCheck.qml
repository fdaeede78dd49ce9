import QtQuick
import Caretaker

Node {
    RowHeight { least: 52 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 4; paddingBottom: 4; spacing: 12 }
    CanvasGroup { id: group }
    Button {}
    UIButtonCheck { check: check }
    Rectangle {}

    Node {
        name: "Box"
        opacity: group.interactable ? 1 : 0.5
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        Outline { radius: 5; border: 2 }
        Rectangle { border.color: Theme.strongOutline }

        Node {
            id: check
            name: "Check"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Outline { radius: 5 }
            Rectangle { color: Theme.primary }

            Node {
                raycastTarget: false
                anchorMin: "0.18,0.18"; anchorMax: "0.82,0.82"
                Picture { path: "_svg/New_Check" }
            }
        }
    }
    Node {
        name: "Text"
        raycastTarget: false
        opacity: group.interactable ? 1 : 0.5
        Dinosaur { fontSize: 15 }
        Label { supportRichText: true; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
