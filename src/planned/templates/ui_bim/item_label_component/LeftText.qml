import QtQuick
import ".."

KitText {
    name: "LeftText"
    anchorMin: "0,0"; anchorMax: "0.62,1"
    sizeDelta: "-70,0"; anchoredPosition: "35,0"
}
