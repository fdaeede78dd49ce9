import QtQuick
import Caretaker

Node {
    name: "Dropdown"
    raycastTarget: false
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "0.5,0.5"
    Hippo { width: 18; height: 18; posX: -25; posY: -22 }
    LayoutElement { ignoreLayout: true }
    Picture { path: "_svg/New_ArrowR"; rotation: 90; color: Theme.primary }
}
