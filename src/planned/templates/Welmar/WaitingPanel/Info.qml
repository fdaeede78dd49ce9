import QtQuick
import Caretaker

Node {
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.UpperCenter }
    Cat { spacing: 10 }

    Node {
        name: "Icon"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        Picture { path: "_svg/New_資產設備2" }
    }
    Node {
        name: "Text"
        raycastTarget: false
        Dinosaur { fontSize: 15 }
        Label { wrapMode: Text.Wrap; color: "white" }
    }
}
