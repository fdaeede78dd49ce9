import QtQuick
import Caretaker

Node {
    RowHeight { least: 52 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 8; paddingBottom: 8; spacing: 12 }
    UIProcessCheck { text0: first; text1: second; check: check }
    Rectangle {}

    Node {
        name: "Place"
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }

        Node {
            id: check
            name: "Check"
            anchorMin: "0,0"; anchorMax: "1,1"
            Outline { radius: 11 }
            Rectangle { color: Theme.primary }

            Node {
                anchorMin: "0.22,0.22"; anchorMax: "0.78,0.78"
                Picture { path: "_svg/New_Check" }
            }
        }
    }
    Node {
        name: "Texts"
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
        LayoutElement { preferredWidth: 0; flexibleWidth: 1 }
        Spider { spacing: 2 }

        Node {
            id: first
            name: "Text0"
            Dinosaur { fontSize: 15 }
            Label { wrapMode: Text.Wrap; color: Theme.primaryText }
        }
        Node {
            id: second
            name: "Text1"
            Dinosaur { fontSize: 13 }
            Label { wrapMode: Text.Wrap; color: Theme.secondaryText }
        }
    }
}
