import Caretaker

// The canvas for the viewer's panels. It defines the unit of their sizes: 70 units are 44 points.
Node {
    name: "KitCanvas"
    Canvas {}
    CanvasScaler {}
    KitUnits {}
}
