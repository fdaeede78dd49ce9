import QtQuick
import Caretaker

Node {
    name: "ShowBTN"
    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    sizeDelta: "70,70"
    Item {}

    Node {
        name: "Image"
        raycastTarget: false
        sizeDelta: "44,44"
        Rectangle { radius: 8 }
    }
    Node {
        name: "IMG_DOT"
        raycastTarget: false
        sizeDelta: "26,26"
        Picture { path: "_svg/ICON_eye_on" }
    }
}
