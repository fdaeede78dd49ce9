import QtQuick
import Caretaker

KitRow {
    id: row
    leastHeight: Math.max(70, element.implicitHeight + 26) // with the room above and below the text
    Ui_item_textbox { icon: row.icon; head: head.fix; input: input }
    content: [
        KitText { id: head; name: "Head"; anchorMax: "0.38,1"; sizeDelta: "-70,0"; anchoredPosition: "35,0" },
        Node {
            id: input
            name: "Input"
            anchorMin: "0.38,0"; anchorMax: "1,1"
            sizeDelta: "-24,-14"; anchoredPosition: "-4,0"
            CanvasGroup {}
            InputField { element: element }
            Rectangle { radius: 10; color: Theme.raisedOnDark }
            TextEdit { id: element; anchors { fill: parent; margins: 10; topMargin: 6; bottomMargin: 6 } activeFocusOnPress: false; verticalAlignment: Text.AlignVCenter; wrapMode: Text.Wrap; clip: true; color: "white"; font.pixelSize: 24 }

            Node {
                name: "Frame"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Rectangle { radius: 10; color: "transparent"; border { width: 2; color: Theme.accentOnDark } }
            }
        }
    ]
}
