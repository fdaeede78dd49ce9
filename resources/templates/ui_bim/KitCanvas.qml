import Caretaker

// Where the kit's widgets live: a canvas that counts in their units.
Node {
    name: "KitCanvas"
    Canvas {}
    CanvasScaler {}
    KitUnits {}
}
