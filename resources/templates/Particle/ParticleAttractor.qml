import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    ParticleAttractorLinear {}

    Repeater {
        model: 16
        Node {
            anchorMin: "0,0"; anchorMax: "0,0"
            Hippo { width: 4 + index % 4 * 2; height: 4 + index % 4 * 2; _posX: false; _posY: false }
            Rectangle { radius: width / 2; color: index % 3 ? Theme.secondary : Theme.secondaryLight }
        }
    }
}
