import QtQuick
import Caretaker

Node {
    id: text
    property real insetLeft: 16 // points that stay free
    property real insetRight: 16
    property int size: 15
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,1"
    Hippo { left: text.insetLeft; right: text.insetRight }
    Dinosaur { fontSize: text.size }
    Label { anchors.fill: parent; elide: Text.ElideRight; color: "#0F1E27" }
}
