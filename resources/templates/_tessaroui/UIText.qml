import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Spider { paddingLeft: 16; paddingRight: 16; paddingTop: 14; paddingBottom: 12 }
    ContentSizeFitter { fitHeight: true }
    UIText {}
    Rectangle {}

    Node {
        name: "Text"
        Dinosaur { fontSize: 20 }
        Label { wrapMode: Text.Wrap; font.bold: true; color: Theme.primaryText }
    }
}
