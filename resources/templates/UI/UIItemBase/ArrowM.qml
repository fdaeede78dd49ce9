import QtQuick
import Caretaker

Node {
    name: "ArrowM"
    raycastTarget: false
    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "0.5,0.5"
    Hippo { width: 18; height: 18; posX: -21 }
    Picture { path: "_svg/New_ArrowR"; color: Theme.secondaryText }
}
