import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    ContentSizeFitter { fitHeight: true }
    CanvasGroup {}
    UIVerticalLayout {}
}
