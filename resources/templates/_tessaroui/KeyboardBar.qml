import QtQuick
import Caretaker

Node {
    name: "KeyboardBar"
    Canvas {}
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    TouchScreenKeyboardHelper { doneBTN: done }

    Node {
        name: "Box"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 44; global_FixScale: false }
        Rectangle { color: Theme.page }
        Rectangle { width: parent.width; height: parent.height / 44; color: Theme.gridLine }
        Rectangle { width: parent.width; height: parent.height / 44; anchors.bottom: parent.bottom; color: Theme.gridLine }

        Node {
            id: done
            name: "Done"
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            Hippo { width: 76; global_FixScale: false }
            Button {}
            Dinosaur { maxSize: 15; global_FixScale: false }
            Translator {}
            Item {}
            Label {
                horizontalAlignment: Text.AlignHCenter
                fontSizeMode: Text.Fit
                font.bold: true
                text: "[[完成]]"
                color: Theme.primary
            }
        }
    }
}
