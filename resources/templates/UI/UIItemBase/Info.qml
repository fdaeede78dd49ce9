import QtQuick
import Caretaker

Node {
    name: "Info"
    raycastTarget: false
    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    Hippo { width: 18; height: 18; posX: -12 }
    Picture { path: "_svg/New_資產設備2"; color: Theme.primary }
}
