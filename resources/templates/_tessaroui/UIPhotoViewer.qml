import QtQuick
import Caretaker

Node {
    Hippo { height: 212 }
    ScrollRectVY { content: photos; horizontal: true; vertical: false }
    UIPhotoViewer { dotGroup: dots }
    Rectangle { color: "#D5DBDF" }

    Node {
        id: photos
        name: "Photos"
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
    }
    Node {
        id: dots
        name: "Dots"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 24; posY: 4 }
        HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleCenter }
        Cat { spacing: 9 }
    }
}
