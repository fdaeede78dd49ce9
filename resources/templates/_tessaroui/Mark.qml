import QtQuick
import Caretaker

// A small tag on a record, such as "QR" or "DEL".
Node {
    property alias text: label.text
    property bool filled
    property bool grows // true: the tag grows with the user's text size, as form rows do
    raycastTarget: false
    LayoutElement_Multiresolution { m_MinWidthFIX: 28; _m_MinWidthFIX: true; m_MinHeightFIX: 18; _m_MinHeightFIX: true; global_FixScale: grows }
    Hippo { width: 28; height: 18; global_FixScale: grows }
    Dinosaur { maxSize: 11; global_FixScale: grows }
    Outline { radius: 3; border: 1.33; global_FixScale: grows }
    Rectangle { border.color: Theme.primaryText; color: filled ? Theme.primaryText : "white" }
    Label {
        id: label
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.Fit
        font.bold: true
        color: filled ? "white" : Theme.primaryText
    }
}
