import QtQuick
import Caretaker

Node {
    Hippo { width: 120; height: 96 }
    Button {}
    UIThumb { placeholder: placeholder }
    Outline { radius: 4 }
    Rectangle { color: Theme.well }

    Node {
        name: "Photo"
        anchorMin: "0,0"; anchorMax: "1,1"
        Outline { radius: 4 }
        Picture { covers: true }
    }
    Node {
        id: placeholder
        name: "Placeholder"
        active: false
        Hippo { width: 28; height: 28 }
        Picture { path: "_svg/New_Noimage"; color: "#898989" }
    }
}
