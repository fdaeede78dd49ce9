import QtQuick
import Caretaker
import ".."

Node {
    name: "DEL"
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 36; _m_MinWidthFIX: true }

    Mark { text: "DEL"; filled: true; grows: true; anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1" }
}
