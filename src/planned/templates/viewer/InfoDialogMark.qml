import QtQuick
import Caretaker

// A speech bubble above a point of the building. The position of the node is this point.
Node {
    id: root
    property alias mark: mark

    anchorMin: "0,0"; anchorMax: "0,0"
    CanvasGroup {}
    InfoDialogCtrlMark { id: mark; room: room; bubble: bubble; pointer: pointer; text: text }

    Node {
        id: pointer
        name: "Pointer"
        raycastTarget: false
        pivot: "0.5,0"
        clip: true
        Hippo { width: 16; height: 8; global_FixScale: false }
        Rectangle { anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top } width: parent.height * Math.SQRT2; height: width; rotation: 45; color: "white" }
    }
    Node { // the width of this node is the maximum width of the bubble
        id: room
        name: "Room"
        pivot: "0.5,0"
        Hippo { posY: 8; global_FixScale: false }
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: VerticalLayoutGroup.LowerCenter }
        ContentSizeFitter { fitHeight: true }

        Node {
            id: bubble
            name: "Bubble"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true }
            Spider { paddingLeft: 12; paddingRight: 12; paddingTop: 8; paddingBottom: 8 }
            Outline { radius: 10 }
            Rectangle { color: "white" }

            Node {
                id: text
                name: "Text"
                Dinosaur { fontSize: 15 }
                Label { wrapMode: Text.Wrap; color: Theme.primaryText }
            }
        }
    }
}
