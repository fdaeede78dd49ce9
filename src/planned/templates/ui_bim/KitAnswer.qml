import QtQuick
import Caretaker

// A button for one of two alternative answers: yes or no.
Node {
    property alias toggle: toggle
    property alias picture: picture.path

    anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
    sizeDelta: "70,70"
    Toggle { id: toggle; pressTint: Theme.pressedOnDark }
    Rectangle { anchors { fill: parent; margins: 9 } radius: 10; color: toggle.isOn ? Theme.accentOnDark : Theme.raisedOnDark }

    Node {
        raycastTarget: false
        sizeDelta: "28,28"
        Picture { id: picture; color: toggle.isOn ? Theme.primaryDark : Theme.quietOnDark }
    }
}
