import QtQuick
import Caretaker

Node {
    name: "DEL"
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 36; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }

    Node {
        raycastTarget: false
        anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
        Hippo { width: 28; height: 18; posY: -2 }
        Dinosaur { minSize: 6; maxSize: 11 }
        Outline { radius: 3; border: 1.33 }
        Rectangle { anchors.fill: parent; color: "#0F1E27" }
        Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; text: "DEL"; color: "white" }
    }
}
