import QtQuick
import Caretaker

// A row with a text and a tick box.
KitRow {
    property alias head: head.fix
    property alias check: check
    content: [
        KitText { id: head; name: "Head"; sizeDelta: "-140,0"; anchoredPosition: "0,0" },
        Node {
            name: "Box"
            raycastTarget: false
            anchorMin: "1,0.5"; anchorMax: "1,0.5"
            anchoredPosition: "-35,0"; sizeDelta: "35,35"
            Rectangle { radius: 8; color: "transparent"; border { width: 3; color: Theme.quietOnDark } }

            Node {
                id: check
                name: "Check"
                raycastTarget: false
                sizeDelta: "26,26"
                Picture { path: "_svg/New_Check"; color: Theme.accentOnDark }
            }
        }
    ]
}
