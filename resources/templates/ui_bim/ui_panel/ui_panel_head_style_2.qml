import Caretaker
import ".."

PanelHead {
    id: head
    before: 85; after: 25
    Ui_panel_head { icon: head.icon; head: head.fix; button: button.button }
    KitButton { id: button; name: "Button"; anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"; anchoredPosition: "5,0"; picture: "_svg/arrow-left"; iconSize: 28 }
}
