import QtQuick
import Caretaker

Node {
    name: "Notification"
    Canvas { sortingOrder: 1000 }
    UINotification { content: content }

    Node {
        SafeArea {}

        Node {
            id: content
            name: "Content"
            anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
            HeaderGap {}
            CanvasGroup {}
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
