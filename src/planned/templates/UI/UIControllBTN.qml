import QtQuick
import Caretaker

Node {
    id: button
    LayoutElement { preferredWidth: 0 } // all buttons of a bar have equal widths
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
    Cat { paddingLeft: 6; paddingRight: 6; spacing: 6 }
    Button { id: control; pressTint: Theme.pressedOnDark }
    UIControllBTN {}
    Rectangle { color: "transparent" }

    Node {
        name: "Icon"
        opacity: control.interactable ? 1 : 0.45
        LayoutElement_Multiresolution { m_MinWidthFIX: 20; _m_MinWidthFIX: true; m_MinHeightFIX: 20; _m_MinHeightFIX: true }
        Picture { color: "white" }
    }
    Node {
        name: "Text"
        opacity: control.interactable ? 1 : 0.45
        Dinosaur { maxSize: 15 }
        Label { fontSizeMode: Text.Fit; font.bold: true; color: "white" }
    }
}
