import QtQuick
import Caretaker

Node {
    LayoutElement_Multiresolution { m_PreferredWidthFIX: 48; _m_PreferredWidthFIX: true; m_PreferredHeightFIX: 44; _m_PreferredHeightFIX: true; global_FixScale: false }
    Outline { radius: 6; global_FixScale: false }
    Button { id: button; pressTint: Theme.pressedOnDark }
    Rectangle { color: "transparent" }

    Node {
        name: "Icon"
        raycastTarget: false
        opacity: button.interactable ? 1 : 0.35
        Hippo { width: 22; height: 22; global_FixScale: false }
        Picture { color: "white" }
    }
}
