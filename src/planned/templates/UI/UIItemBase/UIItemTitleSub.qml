import Caretaker

MenuRow {
    UIItemTitleSub {}
    MenuText { name: "Title"; anchorMin: "0,0.5"; size: 17 }
    MenuText { name: "Sub"; anchorMax: "1,0.5"; size: 13 }
}
