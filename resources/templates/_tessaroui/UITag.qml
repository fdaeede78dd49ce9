import QtQuick
import Caretaker

Node {
    Hippo { height: 22 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
    Cat { paddingLeft: 7; paddingRight: 7 }
    ContentSizeFitter { fitWidth: true }
    Outline { radius: 3; border: 1 }
    UITag {}
    Rectangle { border.color: Theme.outline }

    Node {
        name: "Text"
        Dinosaur { fontSize: 12 }
        Label { color: Theme.primaryText }
    }
}
