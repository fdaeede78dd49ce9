import QtQuick
import Caretaker

// A tick box at the beginning of a row. The whole column accepts touches, not only the box.
Node {
    id: column
    property alias box: tick
    // True: the left margin grows with the user's text size. False in lists, to align the boxes with the one
    // in the strip above the list.
    property bool marginGrows: true
    anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
    Hippo { width: 54 }
    LayoutElement { ignoreLayout: true }
    TickBox { id: tick }
    Item {}

    Node {
        name: "Box"
        anchorMin: "0,0.5"; anchorMax: "0,0.5"
        Hippo { width: 22; height: 22; _posX: false }
        Hippo { posX: 27; global_FixScale: column.marginGrows }
        Outline { radius: 5; border: 2 }
        Rectangle { border.color: Theme.strongOutline }

        Node {
            name: "Mark"
            active: tick.mark !== TickBox.None
            anchorMin: "0,0"; anchorMax: "1,1"
            Outline { radius: 5 }
            Rectangle { color: Theme.primary }

            Node {
                anchorMin: "0.18,0.18"; anchorMax: "0.82,0.82"
                Picture { path: tick.mark === TickBox.Minus ? "_svg/New_Minus" : "_svg/New_Check" }
            }
        }
    }
}
