import QtQuick
import Caretaker

Node {
    raycastTarget: false
    anchorMin: "0.14,1"; anchorMax: "0.86,1"; pivot: "0.5,0.5"
    // The margins leave room to enlarge the selected row by 20 %. Long texts use two lines with smaller
    // letters.
    Hippo { height: 42; _posY: false }
    Dinosaur { maxSize: 20 }
    Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; wrapMode: Text.Wrap; elide: Text.ElideRight }
}
