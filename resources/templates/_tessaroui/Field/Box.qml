import QtQuick
import Caretaker

// The frame of an input field. It has a thicker border during editing.
Node {
    property alias element: field.element
    property bool wholeRow: true // a tap anywhere in the parent of this node starts editing

    name: "Field"
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
    InputField { id: field }
    Outline { radius: 6; border: 1 }
    Rectangle { border.color: Theme.outline }
    Item {
        visible: wholeRow
        x: -parent.x
        y: -parent.y
        width: parent.parent?.width ?? 0
        height: parent.parent?.height ?? 0
    }

    Node {
        name: "Focus"
        raycastTarget: false
        anchorMin: "0,0"; anchorMax: "1,1"
        LayoutElement { ignoreLayout: true }
        Outline { radius: 6; border: 2 }
        Rectangle { visible: field.focused; border.color: Theme.primary }
    }
}
