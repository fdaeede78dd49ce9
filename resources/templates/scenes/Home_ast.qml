import Caretaker

HomeFrame {
    id: frame
    Node { name: "Controller"; HomeControllerAst { toolbox: frame.toolbox } }
}
