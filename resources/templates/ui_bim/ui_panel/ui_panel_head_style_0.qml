import Caretaker
import ".."

PanelHead {
    id: head
    before: 25; after: 85
    Ui_panel_head { icon: head.icon; head: head.fix; button: button.button }
    KitButton { id: button; name: "Close"; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"; anchoredPosition: "-5,0"; picture: "_svg/x-lg"; iconSize: 28 }
}
