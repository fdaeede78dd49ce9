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
            // On an upright phone, messages are as wide as the screen. They appear below the header, so that its buttons
            // can be tapped. In landscape orientation, there is room for buttons beside them.
            Hippo { left: 8; right: 8; posY: -56; fix_Landscape: true; lan_DPosY: 48; global_FixScale: false }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.UpperCenter }
            ContentSizeFitter { fitHeight: true }
        }
    }
}
