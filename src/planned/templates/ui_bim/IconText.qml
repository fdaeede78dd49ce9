import QtQuick

KitText {
    name: "IconText"
    anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,1"
    sizeDelta: "70,18"; anchoredPosition: "0,2"
    size: 9
    align: Text.AlignHCenter
}
