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

    TickSquare {
        anchorMin: "0,0.5"; anchorMax: "0,0.5"
        Hippo { width: 22; height: 22; _posX: false }
        Hippo { posX: 27; global_FixScale: column.marginGrows }
        isOn: tick.mark !== TickBox.None
        sign: tick.mark === TickBox.Minus ? "_svg/New_Minus" : "_svg/New_Check"
    }
}
