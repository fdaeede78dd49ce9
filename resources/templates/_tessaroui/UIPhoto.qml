import QtQuick
import Caretaker

Node {
    Button {}
    UIPhoto { photo: photo; failed: failed }
    Item {}

    Node {
        id: photo
        name: "Photo"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture {}
    }
    Node {
        id: failed
        name: "Failed"
        active: false
        raycastTarget: false
        Hippo { width: 48; height: 48 }
        Picture { path: "_svg/New_Noimage"; color: Theme.disabled }
    }
}
