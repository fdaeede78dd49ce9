import Caretaker

MenuRow {
    UIItemSwitch {}
    MenuText { name: "Text"; insetRight: 84 }
    OnOff {}
}
