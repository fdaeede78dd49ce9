import QtQuick
import Caretaker

Node {
    Hippo { width: 1; height: 32 }
    Rectangle { color: Theme.lineOnDark }
}
