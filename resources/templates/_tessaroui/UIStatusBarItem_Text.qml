import QtQuick
import Caretaker

Node {
    Hippo { height: 48; global_FixScale: false }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 14; paddingRight: 14; global_FixScale: false }
    ContentSizeFitter { fitWidth: true }
    CanvasGroup { id: group }
    Button { pressTint: Theme.pressedOnDark }
    UIStatusBarItem_Text {}
    Item {}

    Node {
        name: "Text"
        opacity: group.interactable ? 1 : 0.45
        Dinosaur { fontSize: 15; global_FixScale: false }
        Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; color: "white" }
    }
}
