import QtQuick
import Caretaker

Node {
    name: "DisplayDebug"
    Canvas { sortingOrder: 1002 }
    CanvasGroup { blocksRaycasts: false }

    Node {
        SafeArea {}
        Dinosaur { fontSize: 19 }
        DisplayDebug {}
        Label { verticalAlignment: Text.AlignTop; color: "red" }
    }
}
