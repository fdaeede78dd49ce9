import QtQuick
import Caretaker

// The base of the rows in the viewer's menu. Templates declare the content of a row inside it.
Node {
    Hippo { height: 48 }
    Rectangle {}
}
