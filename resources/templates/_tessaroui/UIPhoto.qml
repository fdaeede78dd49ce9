import QtQuick
import Caretaker

Node {
    Button {}
    UIPhoto { photo: photo; failed: failed }
    Item { anchors.fill: parent }

    Node {
        id: photo
        name: "Photo"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture { anchors.fill: parent }
    }
    Node {
        id: failed
        name: "Failed"
        active: false
        raycastTarget: false
        Hippo { width: 48; height: 48 }
        Picture { anchors.fill: parent; path: "_svg/New_Noimage"; color: Theme.disabled }
    }
}
