import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    UISegmentedControl {}

    Node {
        name: "Content"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 12; right: 12; top: 4; bottom: 4 }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
        Cat { paddingLeft: 2; paddingRight: 2; paddingTop: 2; paddingBottom: 2 }
        ToggleGroup {}
        Outline { radius: 8 }
        Rectangle { color: Theme.raisedOnDark }
    }
}
