import Caretaker
import ".."

PanelHead {
    id: head
    before: 80; after: 25
    icon.active: true
    Ui_panel_head { icon: head.icon; head: head.fix }
}
