import QtQuick
import Caretaker

Node {
    property alias stick: stick
    property alias posX: place.posX
    property alias posY: place.posY

    Hippo { id: place; width: 104; height: 104; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    ControlDot { id: stick; dot: knob; held: Theme.secondaryLight; free: "white" }
    Outline { radius: 52; border: 1.5; global_FixScale: false }
    Rectangle { color: Qt.alpha(Theme.primaryDark, 0.4); border.color: "white" }

    Node {
        id: knob
        name: "Knob"
        raycastTarget: false
        Hippo { width: 42; height: 42; _posX: false; _posY: false; global_FixScale: false }
        Outline { radius: 21; global_FixScale: false }
        Rectangle { color: "white" }
    }
}
