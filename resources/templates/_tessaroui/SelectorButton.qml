import QtQuick
import Caretaker

// An icon button at the end of a selector row.
Node {
    property alias icon: picture.path
    property alias button: tap
    LayoutElement_Multiresolution { m_MinWidthFIX: 44; _m_MinWidthFIX: true; m_MinHeightFIX: 44; _m_MinHeightFIX: true }
    Button { id: tap }
    Item {}

    Node {
        Hippo { width: 22; height: 22 }
        Picture { id: picture; color: Theme.primary }
    }
}
