import QtQuick
import Caretaker

Node {
    id: row
    RowHeight { least: 48 }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 16; spacing: 20 }
    UISlider { min: min; max: max; knob: knob; circle: circle; fill: fill }
    Rectangle {}

    component End: Node {
        raycastTarget: false
        Dinosaur { fontSize: 13 }
        Label { color: Theme.secondaryText }
    }
    component Line: Node {
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "1,0.5"
        Hippo { height: 4 }
        Outline { radius: 2 }
    }
    End { id: min; name: "Min" }
    Node {
        name: "Track"
        LayoutElement_Multiresolution { m_MinHeightFIX: 48; _m_MinHeightFIX: true; flexibleWidth: 1 }
        Slider { handle: knob }

        Line { Rectangle { color: Theme.gridLine } }
        Line {
            id: fill
            name: "FillBar"
            Rectangle { color: Theme.primary }
        }
        Node {
            id: knob
            name: "Knob"
            anchorMin: "0,0.5"; anchorMax: "0,0.5"
            Hippo { width: 48; height: 48 }
            PointerHandlerCtrl {}
            Item {}

            Node {
                id: circle
                name: "Circle"
                raycastTarget: false
                Hippo { width: 22; height: 22 }
                Outline { radius: 11 }
                Shadow { drop: 3; blur: 10; strength: 0.16 }
                Rectangle { color: Theme.primary }
            }
        }
    }
    End { id: max; name: "Max" }
}
