import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Spider { paddingLeft: 16; paddingRight: 16; paddingTop: 16; paddingBottom: 16 }
    ContentSizeFitter { fitHeight: true }

    Node {
        DeviceInfo {}
        Dinosaur { fontSize: 15 }
        Label { wrapMode: Text.Wrap; color: Theme.primaryText }
    }
}
