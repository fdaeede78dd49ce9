import QtQuick
import Caretaker
import ".."

Node {
    name: "Num"
    raycastTarget: false
    anchorMin: "1,1"; anchorMax: "1,1"
    sizeDelta: "30,26"; anchoredPosition: "6,6"
    Rectangle { radius: height / 2; color: Theme.badge }

    KitText { size: 10; bold: true; align: Text.AlignHCenter }
}
