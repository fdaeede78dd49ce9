import Caretaker

MenuRow {
    Button {}
    UIItem_TextLR_Dropdown {}
    MenuText { name: "TextL"; anchorMax: "0.55,1" }
    MenuText { name: "TextR"; anchorMin: "0.55,0"; insetRight: 36 }
}
