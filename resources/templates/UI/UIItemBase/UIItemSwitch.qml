import Caretaker

MenuRow {
    UIItemSwitch { onOff: onOff.part }
    MenuText { name: "Text"; insetRight: 84 }
    OnOff { id: onOff }
}
