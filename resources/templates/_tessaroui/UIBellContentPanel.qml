import QtQuick
import Caretaker

SheetFrame {
    name: "MessagePanel"
    title: "[[通知訊息]]"
    UIBellContentPanel { close: close; checkall: checkall; listArea: list }

    head: [
        HeadButton { id: close; name: "Close"; path: "_svg/x-lg" },
        HeadButton { id: checkall; name: "CheckAll"; path: "_svg/check2-all"; atRight: true }
    ]
    below: Node {
        id: list
        name: "List"
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Rectangle { color: Theme.page }
    }
}
