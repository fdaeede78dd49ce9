import Caretaker

MenuRow {
    UIItem_TextLR {}
    MenuText { name: "TextL"; anchorMax: "0.55,1" }
    MenuText { name: "TextR"; anchorMin: "0.55,0" }
}
