import QtQuick
import Caretaker

Node {
    Hippo { height: 120 }
    ScrollView { content: photos; horizontal: true; vertical: false }
    UIThumbViewer {}
    Rectangle { color: "transparent" }

    Node {
        id: photos
        name: "Photos"
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleLeft }
        Cat { paddingLeft: 16; paddingRight: 16; spacing: 10 }
        ContentSizeFitter { fitWidth: true }
    }
}
