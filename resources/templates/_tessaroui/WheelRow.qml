import QtQuick
import Caretaker

Node {
    raycastTarget: false
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,0.5"
    // A sixth larger in the middle it still keeps its margins.
    Hippo { left: 46; right: 46; height: 46; _posY: false }
    Dinosaur { minSize: 12; maxSize: 20 }
    Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; elide: Text.ElideRight }
}
