import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
    UIGroupBTN {}
}
