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
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { left: 8; right: 8; posY: -8 }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.UpperCenter }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
