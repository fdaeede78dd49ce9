import QtQuick
import Caretaker

SheetFrame {
    name: "BlockedPanel"
    title: "[[未送出的紀錄]]"
    UIBlockedPanel { close: close; list: list }

    head: HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
    below: Node {
        id: list
        name: "List"
        anchorMin: "0,0"; anchorMax: "1,1"
    }
}
