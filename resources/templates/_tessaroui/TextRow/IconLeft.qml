import QtQuick
import Caretaker

Node {
    name: "IconLeft"
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 26; _m_MinWidthFIX: true }
    Picture { height: width; width: parent.width * 18 / 26; y: width / 9 }
}
