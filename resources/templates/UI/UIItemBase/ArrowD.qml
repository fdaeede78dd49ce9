import QtQuick
import Caretaker

Node {
    name: "ArrowD"
    raycastTarget: false
    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    Hippo { width: 18; height: 18; posX: -12 }
    Picture { path: "_svg/New_ArrowR"; rotation: 90; color: Theme.primary }
}
