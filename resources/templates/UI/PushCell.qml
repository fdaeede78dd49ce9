import Caretaker

Banner {
    id: cell
    CanvasGroup { alpha: 0 }
    Button { plate: cell.plate }
    PushCell { label: cell.label }
}
