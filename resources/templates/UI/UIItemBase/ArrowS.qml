import QtQuick
import Caretaker

Node {
    name: "ArrowS"
    raycastTarget: false
    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    Hippo { width: 14; height: 14; posX: -12 }
    Picture { path: "_svg/New_ArrowR"; color: Theme.secondaryText }
}
