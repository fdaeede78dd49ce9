import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    ContentSizeFitter { fitHeight: true }
    Rectangle { color: Theme.raisedOnDark }
}
