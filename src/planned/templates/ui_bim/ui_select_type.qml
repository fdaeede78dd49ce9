import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    clip: true
    LayoutElement { minHeight: 70; preferredHeight: 70 } // for pages and groups; over a row, it fills the row
    CanvasGroup {}
    Ui_select_type { xray: xray; eyeOn: eyeOn; eyeOff: eyeOff; arrow: arrow }

    Node {
        name: "Container"
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Rectangle { color: Theme.raisedOnDark }

        KitButton { id: xray; name: "Xray"; anchorMin: "0,0.5"; anchorMax: "0.333,0.5"; sizeDelta: "0,70"; picture: "_svg/ICON_Xray" }
        KitButton { id: eyeOn; name: "EyeOn"; anchorMin: "0.333,0.5"; anchorMax: "0.667,0.5"; sizeDelta: "0,70"; picture: "_svg/ICON_eye_on" }
        KitButton { id: eyeOff; name: "EyeOff"; anchorMin: "0.667,0.5"; anchorMax: "1,0.5"; sizeDelta: "0,70"; picture: "_svg/ICON_eye_off" }
        Node {
            id: arrow
            name: "Arrow"
            raycastTarget: false
            sizeDelta: "18,18"
            Picture { path: "_svg/New_ArrowR"; color: Theme.accentOnDark }
        }
    }
}
