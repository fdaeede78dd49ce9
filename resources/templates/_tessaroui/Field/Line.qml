import QtQuick
import Caretaker

// One line.
Box {
    element: input
    LayoutElement_Multiresolution { flexibleWidth: 1; m_MinHeightFIX: 30; _m_MinHeightFIX: true }
    Spider { paddingLeft: 9; paddingRight: 9 }

    Node {
        name: "Text"
        clip: true
        Dinosaur { fontSize: 15 }
        TextInput {
            id: input
            anchors.fill: parent
            verticalAlignment: TextInput.AlignVCenter
            activeFocusOnPress: false
            color: "#0F1E27"
            selectionColor: "#9ADBFC"
            selectedTextColor: color
            cursorDelegate: Caret {}
        }
    }
}
