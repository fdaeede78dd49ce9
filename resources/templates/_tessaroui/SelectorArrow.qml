import QtQuick
import Caretaker

// The arrow at the end of a selector row. It shows that a tap opens another view or a list below the row.
Node {
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 26; _m_MinWidthFIX: true }

    Node {
        Hippo { width: 18; height: 18 }
        Picture { path: "_svg/New_ArrowR"; color: Theme.primary }
    }
}
