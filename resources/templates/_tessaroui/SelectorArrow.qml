import QtQuick
import Caretaker

// Shows that a tap on the selector row opens another view.
Node {
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 26; _m_MinWidthFIX: true }

    Node {
        Hippo { width: 18; height: 18 }
        Picture { anchors.fill: parent; path: "_svg/New_ArrowR"; color: Theme.primary }
    }
}
