import QtQuick
import Caretaker

Node {
    Hippo { width: 9; height: 9 }
    Outline { radius: 4.5; border: 1.5 }
    UIDot {}
    Rectangle { border.color: "white" }
}
