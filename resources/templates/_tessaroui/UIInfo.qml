import QtQuick
import Caretaker

// The strip at the head of a record has a fixed height, so the texts shrink to fit. Their boxes overlap
// slightly, because there is free space above and below the letters.
Node {
    UIInfo { texts: [l1, l2, l3, l4, r1, r2, r3, r4]; qr: qr; del: del }
    Rectangle {}

    component Line: Label {
        supportRichText: true
        fontSizeMode: Text.Fit
        elide: Text.ElideRight
    }
    component Caption: Node {
        Dinosaur { maxSize: 12; global_FixScale: false }
        Line { color: Theme.secondaryText }
    }
    component Value: Node {
        property alias fontSizeMode: line.fontSizeMode
        Dinosaur { maxSize: 15; global_FixScale: false }
        Line { id: line; font.bold: true; color: Theme.primaryText }
    }

    Node {
        name: "Left"
        anchorMin: "0,0"; anchorMax: "0.5,1"
        Hippo { left: 16; right: 7; global_FixScale: false }
        Caption { id: l1; name: "TextL1"; anchorMin: "0,0.73"; anchorMax: "1,0.94" }
        Value { id: l2; name: "TextL2"; anchorMin: "0,0.49"; anchorMax: "1,0.75" }
        Caption { id: l3; name: "TextL3"; anchorMin: "0,0.31"; anchorMax: "1,0.52" }
        Value { id: l4; name: "TextL4"; anchorMin: "0,0.07"; anchorMax: "1,0.33" }
    }
    Node {
        name: "Right"
        anchorMin: "0.5,0"; anchorMax: "1,1"
        Hippo { left: 7; right: 16; global_FixScale: false }
        Caption { id: r1; name: "TextR1"; anchorMin: "0,0.73"; anchorMax: "1,0.94" }
        Node {
            anchorMin: "0,0.49"; anchorMax: "1,0.75"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { spacing: 5; global_FixScale: false }
            // With minWidth 0, an elided text could get the width 0, and would then lose its implicit width.
            Value { id: r2; name: "TextR2"; fontSizeMode: Text.VerticalFit; LayoutElement { minWidth: 1; flexibleHeight: 1 } }
            Mark { id: qr; name: "QR"; text: "QR" }
            Mark { id: del; name: "DEL"; text: "DEL"; filled: true }
        }
        Caption { id: r3; name: "TextR3"; anchorMin: "0,0.31"; anchorMax: "1,0.52" }
        Value { id: r4; name: "TextR4"; anchorMin: "0,0.07"; anchorMax: "1,0.33" }
    }
}
