import QtQuick
import Caretaker

// The photo of a record in a list cell, or a placeholder.
Node {
    property alias component: photo
    property alias folder: photo.folder
    property string signAt: "0.5,0.5"
    raycastTarget: false
    Outline { radius: 4 }
    Rectangle { color: Theme.well }
    CellPhoto { id: photo; photo: picture }

    Node {
        id: picture
        name: "Photo"
        raycastTarget: false
        visible: photo.status == CellPhoto.HasPhoto
        anchorMin: "0,0"; anchorMax: "1,1"
        Outline { radius: 4 }
        Picture { covers: true }
    }
    Node {
        name: "Placeholder"
        raycastTarget: false
        visible: photo.status != CellPhoto.HasPhoto
        anchorMin: signAt; anchorMax: signAt
        Hippo { width: 28; height: 28; fixScale: true }
        Picture {
            path: "_svg/" + (photo.status == CellPhoto.Loading ? "arrow-repeat" : photo.status == CellPhoto.Noimage ? "New_Noimage" : "wifi-off")
            color: Theme.disabled
        }
    }
}
