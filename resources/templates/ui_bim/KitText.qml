import QtQuick
import Caretaker

// A text of the viewer's panels. It is centred vertically.
Node {
    property alias fix: fix
    property alias size: fix.fontSize
    property alias text: label.text
    property alias color: label.color
    property alias bold: label.font.bold
    property alias align: label.horizontalAlignment
    property alias wrap: label.wrapMode
    property alias elide: label.elide

    raycastTarget: false
    anchorMin: "0,0"; anchorMax: "1,1"
    Ui_fix_text { id: fix }
    Label { id: label; verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; color: "white" }
}
