import QtQuick
import Caretaker

// The title of a page. Its width is limited, so that the title of the previous page fits beside it.
Node {
    raycastTarget: false
    sizeDelta: Qt.point(Math.min(label.implicitWidth, 0.43 * (parent?.width ?? 0)), parent?.height ?? 0)
    CanvasGroup {}
    Dinosaur { maxSize: 20; global_FixScale: false }
    Label { id: label; fontSizeMode: Text.HorizontalFit; elide: Text.ElideRight; font.bold: true; color: "white" }
}
