import QtQuick
import Caretaker

// The head of a panel: a text with free space for an icon or buttons `before` and `after` it.
Node {
    property alias fix: text.fix
    property alias icon: icon
    property double before: 25
    property double after: 25

    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    Rectangle { color: "transparent" }
    Rectangle { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } height: 2; color: Theme.raisedOnDark }

    Node {
        id: icon
        name: "Icon"
        active: false
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "0,0.5"
        anchoredPosition: Qt.point(before - 28, 0); sizeDelta: "35,35"
        Picture { color: "white"; tintsPhotos: false; path: "_svg/New_資產設備2" }
    }
    KitText { id: text; name: "Text"; size: 17; bold: true; sizeDelta: Qt.point(-before - after, 0); anchoredPosition: Qt.point((before - after) / 2, 0) }
}
