import QtQuick
import Caretaker

SheetFrame {
    name: "ReplyPanel"
    title: "[[新增留言]]"
    headMargin: 88
    UIMessagePanel { cancel: cancel; send: send; form: form }

    head: [
        HeadButton { id: cancel; name: "Cancel"; path: "_svg/x-lg" },
        HeadText { id: send; name: "Send"; text: "[[送出]]" }
    ]
    below: Node {
        id: form
        name: "Form"
        anchorMin: "0,0"; anchorMax: "1,1"
    }
}
