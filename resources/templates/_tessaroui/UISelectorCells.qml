import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    ContentSizeFitter { fitHeight: true }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    UISelectorCells {}
}
