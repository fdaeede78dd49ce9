import QtQuick
import Caretaker

Node {
    GridLayoutGroup {}
    ContentSizeFitter { fitHeight: true }
    CanvasGroup {}
    UIGridLayout {}
}
