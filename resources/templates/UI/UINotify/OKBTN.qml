import QtQuick
import Caretaker

// The button beside a notification. A swipe to the left moves the notification by the width of this node, so
// that the button becomes visible.
Node {
    name: "OKBTN"
    anchorMin: "1,0"; anchorMax: "1,1"; pivot: "0,0.5"
    Hippo { width: 84 }
    LayoutElement { ignoreLayout: true }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    Button { pressTint: Theme.pressedOnDark; plate: plate }
    Item {}

    Node {
        id: plate
        name: "Plate"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 8 }
        Outline { radius: 10 }
        Shadow { drop: 10; blur: 36; strength: 0.34 }
        Rectangle { color: Theme.primary }
    }
    Node {
        name: "Text"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 14; right: 6 }
        Translator {}
        Dinosaur { maxSize: 15 }
        Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; text: "[[確定]]"; color: "white" }
    }
}
