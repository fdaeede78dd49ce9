import Caretaker

// The canvas for the kit's widgets, which uses their units.
Node {
    name: "KitCanvas"
    Canvas {}
    CanvasScaler {}
    KitUnits {}
}
