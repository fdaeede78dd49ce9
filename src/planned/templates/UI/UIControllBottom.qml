import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    Hippo { height: 44; fixScale: true }
    CanvasGroup {}
    UIControllBottom {}
    Rectangle { color: Theme.raisedOnDark } // distinguishes the bar from the toolbar below it
}
