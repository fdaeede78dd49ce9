import QtQuick
import Caretaker

Node {
    Hippo {}
    HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; spacing: 16 }
    Rectangle {}
}
