import QtQuick
import Caretaker

// An icon, a slider with a mark at the default value, and the current value. A tap on the value resets it.
Plate {
    id: plate
    property alias slider: slider
    property alias fill: fill
    property alias text: text
    property alias value: label.text
    property alias reset: reset
    property string icon

    LayoutElement_Multiresolution { m_MinWidthFIX: 120; _m_MinWidthFIX: true; m_PreferredWidthFIX: 224; _m_PreferredWidthFIX: true; m_PreferredHeightFIX: 44; _m_PreferredHeightFIX: true; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }

    Node {
        name: "Icon"
        raycastTarget: false
        anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
        Hippo { width: 18; height: 18; posX: 11; global_FixScale: false }
        Picture { path: "_svg/" + plate.icon; color: "white" }
    }
    Node {
        name: "Track"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 40; right: 62; global_FixScale: false }
        Slider { id: slider; handle: knob; value: 0.5 }
        Item { anchors { fill: parent; leftMargin: -parent.height / 4; rightMargin: -parent.height / 4 } }

        component Line: Node {
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "1,0.5"
            Hippo { height: 4; global_FixScale: false }
            Outline { radius: 2; global_FixScale: false }
        }
        Line { Rectangle { color: Theme.trackOnDark } }
        Line {
            id: fill
            name: "Fill"
            Rectangle { color: Theme.secondary }
        }
        Node {
            name: "Mark"
            raycastTarget: false
            Hippo { width: 2; height: 12; global_FixScale: false }
            Rectangle { color: Theme.quietOnDark }
        }
        Node {
            id: knob
            name: "Knob"
            raycastTarget: false
            Hippo { width: 18; height: 18; global_FixScale: false }
            Outline { radius: 9; global_FixScale: false }
            Rectangle { color: "white" }
        }
    }
    Node {
        name: "Value"
        anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
        Hippo { width: 50; global_FixScale: false }
        Button { id: reset; pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            id: text
            name: "Text"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 2; right: 4; global_FixScale: false }
            Dinosaur { maxSize: 13; global_FixScale: false }
            Label { id: label; horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
        }
    }
}
