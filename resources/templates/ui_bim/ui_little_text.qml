import QtQuick
import Caretaker

Node {
    raycastTarget: false
    sizeDelta: "28,28"
    CanvasGroup {}
    ContentSizeFitter { fitHeight: true }
    Ui_fix_text { fontSize: 13 }
    Ui_little_text { plate: plate }
    Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; wrapMode: Text.WrapAnywhere; color: "white"; z: 1 }

    Node {
        id: plate
        name: "Image"
        anchorMin: "0,0"; anchorMax: "1,1"
        Button { pressTint: Theme.pressedOnDark }
        Rectangle { radius: 10; color: Qt.alpha(Theme.primaryDark, 0.9) }
    }
}
