import QtQuick
import Caretaker

Node {
    name: "Particles"
    Canvas { sortingOrder: 450 }
    CanvasGroup { blocksRaycasts: false }
    ParticleCam {}
}
