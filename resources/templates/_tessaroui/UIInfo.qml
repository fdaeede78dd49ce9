import QtQuick
import Caretaker

// The strip keeps its height: its texts fit themselves in.
Node {
    UIInfo { texts: [l1, l2, l3, l4, r1, r2, r3, r4]; qr: qr; del: del }
    Rectangle { anchors.fill: parent }

    component Column: Node { Hippo { left: 16; right: 7; global_FixScale: false } }
    component Line: Label {
        anchors.fill: parent
        supportRichText: true
        fontSizeMode: Text.VerticalFit
        elide: Text.ElideRight
    }
    component Caption: Node {
        Dinosaur { minSize: 8; maxSize: 12; global_FixScale: false }
        Line { color: "#56656F" }
    }
    component Value: Node {
        Dinosaur { minSize: 8; maxSize: 15; global_FixScale: false }
        Line { font.bold: true; color: "#0F1E27" }
    }
    component Mark: Node {
        id: mark
        property bool filled
        LayoutElement_Multiresolution { m_MinWidthFIX: 28; _m_MinWidthFIX: true; m_MinHeightFIX: 18; _m_MinHeightFIX: true; global_FixScale: false }
        Dinosaur { minSize: 6; maxSize: 11; global_FixScale: false }
        Outline { radius: 3; border: 1.33; global_FixScale: false }
        Rectangle { anchors.fill: parent; border.color: "#0F1E27"; color: mark.filled ? "#0F1E27" : "white" }
        Label {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.Fit
            font.bold: true
            text: mark.name
            color: mark.filled ? "white" : "#0F1E27"
        }
    }

    Column {
        name: "Left"
        anchorMin: "0,0"; anchorMax: "0.5,1"
        Caption { id: l1; name: "TextL1"; anchorMin: "0,0.73"; anchorMax: "1,0.94" }
        Value { id: l2; name: "TextL2"; anchorMin: "0,0.47"; anchorMax: "1,0.73" }
        Caption { id: l3; name: "TextL3"; anchorMin: "0,0.26"; anchorMax: "1,0.47" }
        Value { id: l4; name: "TextL4"; anchorMin: "0,0"; anchorMax: "1,0.26" }
    }
    Column {
        name: "Right"
        anchorMin: "0.5,0"; anchorMax: "1,1"
        Caption { id: r1; name: "TextR1"; anchorMin: "0,0.73"; anchorMax: "1,0.94" }
        Node {
            anchorMin: "0,0.47"; anchorMax: "1,0.73"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { spacing: 5; global_FixScale: false }
            Value { id: r2; name: "TextR2"; LayoutElement { flexibleHeight: 1 } }
            Mark { id: qr; name: "QR" }
            Mark { id: del; name: "DEL"; filled: true }
        }
        Caption { id: r3; name: "TextR3"; anchorMin: "0,0.26"; anchorMax: "1,0.47" }
        Value { id: r4; name: "TextR4"; anchorMin: "0,0"; anchorMax: "1,0.26" }
    }
}
