import Caretaker
import ".."

PanelHead {
    id: head
    before: 25; after: 85
    Ui_panel_head_arrow { icon: head.icon; head: head.fix }
    KitButton { id: button; name: "BtnArrow"; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"; anchoredPosition: "-5,0"; picture: "_svg/New_ArrowR"; iconSize: 28 }
}
