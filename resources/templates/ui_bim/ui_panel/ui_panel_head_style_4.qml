import Caretaker
import ".."

PanelHead {
    id: head
    before: 80; after: 85
    icon.active: true
    Ui_panel_head { icon: head.icon; head: head.fix; button: button.button }
    KitButton { id: button; name: "Button"; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"; anchoredPosition: "-5,0"; picture: "_svg/New_ArrowR"; iconSize: 28 }
}
