import QtQuick
import Caretaker

Node {
    Hippo { height: 120 }
    ScrollRectVY { content: photos; horizontal: true; vertical: false }
    UIPhotoSlider {}
    Rectangle {}

    Node {
        id: photos
        name: "Photos"
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        HorizontalLayoutGroup {}
        Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 12; paddingBottom: 12; spacing: 10 }
        ContentSizeFitter { fitWidth: true }
    }
}
