import QtQuick
import Caretaker

KitRow {
    id: row
    ToggleGroup { id: group; allowSwitchOff: true }
    Ui_select_truefalse { icon: row.icon; head: head.fix; yes: yes.toggle; no: no.toggle }
    content: [
        KitText { id: head; name: "Head"; sizeDelta: "-220,0"; anchoredPosition: "-40,0" },
        KitAnswer { id: yes; name: "Yes"; anchoredPosition: "-80,0"; picture: "_svg/New_Check"; toggle.group: group },
        KitAnswer { id: no; name: "No"; anchoredPosition: "-10,0"; picture: "_svg/x-lg"; toggle.group: group }
    ]
}
