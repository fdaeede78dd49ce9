import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    Hippo { height: 44; fixScale: true }
    CanvasGroup {}
    UIControllBottom {}
    Rectangle { anchors.fill: parent; color: Theme.raisedOnDark } // differs from the toolbar below
}
