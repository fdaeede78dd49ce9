import Caretaker

HomeFrame {
    id: frame
    Node { name: "Controller"; HomeControllerRsc { toolbox: frame.toolbox; canvasGO: frame.pages } }
}
