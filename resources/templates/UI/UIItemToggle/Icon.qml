import QtQuick
import Caretaker

Node {
    name: "Icon"
    raycastTarget: false
    anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
    Hippo { width: 18; height: 18; posX: 12 }
    Picture { color: Theme.primary }
}
