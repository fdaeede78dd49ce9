import QtQuick
import Caretaker
import ".."

// Contains the value of a row and beside it the tags "QR" and "DEL". TextRow moves the value into this node.
Node {
    name: "Marked"
    raycastTarget: false
    LayoutElement { preferredWidth: 0; flexibleWidth: 1 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
    Cat { spacing: 8; leastWidth: 150 }

    Node {
        name: "Marks"
        raycastTarget: false
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
        Cat { spacing: 8 }
        Mark { name: "QR"; text: "QR"; grows: true }
        Mark { name: "DEL"; text: "DEL"; filled: true; grows: true }
    }
}
