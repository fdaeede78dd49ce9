import QtQuick
import Caretaker

// An input field with a single line.
Box {
    property alias input: line.input
    element: line.input
    LayoutElement_Multiresolution { flexibleWidth: 1; m_MinHeightFIX: 30; _m_MinHeightFIX: true }
    Spider { paddingLeft: 9; paddingRight: 9 }

    OneLine { id: line }
}
