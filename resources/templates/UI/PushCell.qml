import Caretaker

Banner {
    id: cell
    CanvasGroup { alpha: 0 }
    Button { pressTint: Theme.pressedOnDark; plate: cell.plate }
    PushCell { label: cell.label }
}
