import QtQuick
import Caretaker
import ".."

KitText {
    name: "RightText"
    anchorMin: "0.62,0"; anchorMax: "1,1"
    sizeDelta: "-55,0"; anchoredPosition: "-17.5,0"
    align: Text.AlignRight
    color: Theme.quietOnDark
}
