import QtQuick
import Caretaker

Node {
    name: "Arrow"
    raycastTarget: false
    anchorMin: "1,0.5"; anchorMax: "1,0.5"
    anchoredPosition: "-25,0"; sizeDelta: "22,22"
    Picture { path: "_svg/New_ArrowR"; color: Theme.quietOnDark }
}
