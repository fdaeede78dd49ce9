import Caretaker
import ".."

PanelHead {
    id: head
    before: 135; after: 25
    icon.active: true
    Ui_panel_head_arrow { icon: head.icon; head: head.fix }
    KitButton { id: button; name: "BtnArrow"; anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"; anchoredPosition: "5,0"; picture: "_svg/New_ArrowL"; iconSize: 28 }
}
