import QtQuick
import Caretaker

Plate {
    property alias sign: sign
    property alias text: text

    name: "FloorSign"
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 112; height: 44; posX: -12; posY: -12; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    Button { pressTint: Theme.pressedOnDark }
    FloorSignCtrl { id: sign }

    Node {
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
        Hippo { width: 22; height: 22; posX: 11; global_FixScale: false }
        Picture { path: "_svg/New_樓層"; color: "white" }
    }
    Node {
        id: text
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 40; right: 8; global_FixScale: false }
        Dinosaur { maxSize: 17; global_FixScale: false }
        Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
    }
}
