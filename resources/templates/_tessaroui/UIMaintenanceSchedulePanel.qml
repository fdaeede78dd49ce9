import QtQuick
import Caretaker

SheetFrame {
    name: "SchedulePanel"
    title: "[[設備]]"
    UIMaintenanceSchedulePanel { close: close; content: content }

    head: HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
    below: Node {
        id: content
        name: "Content"
        anchorMin: "0,0"; anchorMax: "1,1"
    }
}
