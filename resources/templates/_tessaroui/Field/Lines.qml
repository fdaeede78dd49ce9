import QtQuick
import Caretaker

// An input field that grows with its text.
Box {
    property alias input: input
    element: input
    LayoutElement_Multiresolution { flexibleWidth: 1; m_MinHeightFIX: 58; _m_MinHeightFIX: true }
    Spider { paddingLeft: 9; paddingRight: 9; paddingTop: 4; paddingBottom: 4 }

    Node {
        name: "Text"
        LayoutElement { preferredWidth: 0 } // typing doesn't take room from the label
        Dinosaur { fontSize: 15 }
        TextEdit {
            id: input
            wrapMode: TextEdit.Wrap
            activeFocusOnPress: false
            color: Theme.primaryText
            selectionColor: Theme.secondaryLight
            selectedTextColor: color
            cursorDelegate: Caret {}
        }
    }
}
