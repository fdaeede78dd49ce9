import QtQuick
import Caretaker

Node {
    RowHeight { least: 52 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 4; paddingBottom: 4; spacing: 12 }
    CanvasGroup {}
    Button { id: button }
    UIButton {}
    Rectangle {}

    Node {
        name: "Icon"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        Picture {}
    }
    Node {
        name: "Text"
        raycastTarget: false
        Dinosaur { fontSize: 15 }
        Label { opacity: button.interactable ? 1 : 0.4; supportRichText: true; wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
