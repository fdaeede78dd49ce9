import Caretaker

MenuText { name: "TextR"; anchorMin: "0.78,0"; insetLeft: 0 }
