import QtQuick
import Caretaker

Node {
    name: "Icon"
    raycastTarget: false
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 18; height: 18; posX: -16; posY: -13 }
    LayoutElement { ignoreLayout: true }
    Picture { color: Theme.primary }
}
