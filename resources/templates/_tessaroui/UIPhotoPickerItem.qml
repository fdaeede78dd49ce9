import QtQuick
import Caretaker

Node {
    Hippo { width: 120; height: 96 }
    Button {}
    UIPhotoPickerItem { reset: reset; photo: photo; logo: logo }
    Outline { radius: 4 }
    Rectangle { color: Theme.well }

    Node {
        id: logo
        name: "Logo"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture { path: "_tessaroui/slot" }

        Node {
            raycastTarget: false
            Hippo { width: 28; height: 28 }
            Picture { path: "_svg/camera"; color: Theme.primary }
        }
    }
    Node {
        id: photo
        name: "Photo"
        raycastTarget: false
        AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
        Outline { radius: 4 }
        Picture { covers: true }
    }
    PhotoPlate { id: reset; name: "Reset"; above: true; path: "_svg/x-lg"; iconSize: 13 }
}
