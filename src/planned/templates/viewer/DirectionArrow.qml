import QtQuick
import Caretaker

Node {
    property alias arrow: arrow

    name: "Arrow"
    raycastTarget: false
    Hippo { width: 44; height: 44; _posX: false; _posY: false; global_FixScale: false }
    DirectionArrowCtrl { id: arrow; arrow: picture }

    Node {
        id: picture
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture { path: "viewer/arrow" }
    }
}
