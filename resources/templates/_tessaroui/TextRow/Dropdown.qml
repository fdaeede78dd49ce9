import QtQuick
import Caretaker

Node {
    name: "Dropdown"
    raycastTarget: false
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 18; height: 18; posX: -16; posY: -13 }
    LayoutElement { ignoreLayout: true }
    ColorRainbow {}
    Picture { anchors.fill: parent; path: "_svg/New_ArrowR"; rotation: 90 }
}
