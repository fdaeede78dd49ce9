import QtQuick
import Caretaker

SheetFrame {
    name: "FacilityPicker"
    title: "[[新增設備]]"
    UIFacilityPicker { cancel: close; buttons: buttons; area: area }

    head: [
        HeadButton { id: close; name: "Close"; path: "_svg/x-lg" },
        Node {
            id: buttons
            name: "Buttons"
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            Hippo { width: 44; posX: -2; global_FixScale: false }
            HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleRight }
        }
    ]
    below: Node {
        id: area
        name: "Area"
        anchorMin: "0,0"; anchorMax: "1,1"
    }
}
