import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    sizeDelta: "0,70"
    CanvasGroup {}
    Ui_panel_bottom {}
    Rectangle { color: Theme.primaryDark }
}
