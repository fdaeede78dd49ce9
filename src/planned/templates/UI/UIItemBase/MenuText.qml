import QtQuick
import Caretaker

Node {
    property alias insetLeft: rectangle.left // margin at the left of the text, in points
    property alias insetRight: rectangle.right
    property alias size: font.fontSize
    property alias fit: label.fontSizeMode
    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,1"
    Hippo { id: rectangle; left: 16; right: 16 }
    Dinosaur { id: font; fontSize: 15; maxSize: 15 }
    Label { id: label; elide: Text.ElideRight; color: Theme.primaryText }
}
