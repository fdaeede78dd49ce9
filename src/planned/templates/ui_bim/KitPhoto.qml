import QtQuick
import Caretaker

// A small photo. Templates place buttons on top of it.
Node {
    sizeDelta: "190,152"
    CanvasGroup {}
    Rectangle { radius: 6; color: Theme.raisedOnDark }

    Node {
        name: "ImageView"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture { covers: true }
    }
}
