import QtQuick
import Caretaker

// The bar below a list with several pages, with buttons to change the page. Its height ignores the user's
// text size, so the text shrinks to fit.
Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,1"
    Hippo { height: 34; fixScale: true; percentPerInch: 3; global_FixScale: false }
    LayoutElement { ignoreLayout: true }
    InfoCtrl { txt: text; leftBTN: left.button; rightBTN: right.button }
    Rectangle {}

    component Arrow: Node {
        property alias button: button
        property alias path: picture.path
        Hippo { width: 56; global_FixScale: false }
        Button { id: button }
        Rectangle { color: "transparent" }

        Node {
            Hippo { width: 18; height: 18; global_FixScale: false }
            Picture { id: picture; color: button.interactable ? Theme.primary : "#C3CCD1" }
        }
    }
    Arrow { id: left; name: "Left"; path: "_svg/New_ArrowL"; anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5" }
    Arrow { id: right; name: "Right"; path: "_svg/New_ArrowR"; anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5" }
    Node {
        id: text
        name: "Text"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 56; right: 56; global_FixScale: false }
        Dinosaur { maxSize: 13; global_FixScale: false }
        Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; color: Theme.primaryText }
    }
    Node {
        name: "Line"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { height: 1; global_FixScale: false }
        Rectangle { color: Theme.gridLine }
    }
}
