import Caretaker

Banner {
    id: cell
    CanvasGroup { alpha: 0 }
    Button { pressTint: "#24FFFFFF"; plate: cell.plate }
    PushCell { label: cell.label }
}
