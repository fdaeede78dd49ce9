import QtQuick
import Caretaker

Node {
    name: "IconLeft"
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 26; _m_MinWidthFIX: true }

    Node {
        raycastTarget: false
        anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
        Hippo { width: 18; height: 18; posY: -2 }
        Picture {}
    }
}
