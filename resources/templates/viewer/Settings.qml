import QtQuick
import Caretaker

Plate {
    property alias config: config
    cover: 1

    name: "Settings"
    LayoutElement_Multiresolution { m_PreferredWidthFIX: 268; _m_PreferredWidthFIX: true; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    Spider { paddingTop: 4; paddingBottom: 4; global_FixScale: false }
    ContentSizeFitter { fitHeight: true }
    ConfigPanel { id: config; horizontal: horizontal; vertical: vertical; fade: fade; height: height; pace: pace; distanceText: distance; pointText: point }

    component Title: Node {
        Hippo { height: 22; global_FixScale: false }
        Dinosaur { maxSize: 13; global_FixScale: false }
        Label { anchors { fill: parent; leftMargin: parent.height / 2 } verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: Theme.secondaryLight }
    }
    component Choice: Node {
        id: row
        property alias least: slider.minValue
        property alias most: slider.maxValue
        readonly property bool narrow: width < height * 5.5 // true: the caption is above the slider

        Hippo { height: 44; global_FixScale: false }
        SliderController {}

        Node {
            name: "Caption"
            raycastTarget: false
            anchorMin: row.narrow ? "0,0.6" : "0,0"; anchorMax: row.narrow ? "1,1" : "0.42,1"
            Hippo { left: 12; global_FixScale: false }
            Dinosaur { maxSize: 13; global_FixScale: false }
            Label { verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; wrapMode: Text.Wrap; color: "white" }
        }
        Node {
            name: "Track"
            anchorMin: row.narrow ? "0.06,0" : "0.46,0"; anchorMax: row.narrow ? "1,0.6" : "1,1"
            Hippo { right: 56; global_FixScale: false }
            Slider { id: slider; handle: knob }
            Item { anchors { fill: parent; topMargin: parent.height - row.height; leftMargin: -row.height / 4; rightMargin: -row.height / 4 } }

            Node {
                raycastTarget: false
                anchorMin: "0,0.5"; anchorMax: "1,0.5"
                Hippo { height: 4; global_FixScale: false }
                Outline { radius: 2; global_FixScale: false }
                Rectangle { color: Theme.trackOnDark }
            }
            Node {
                id: knob
                raycastTarget: false
                Hippo { width: 18; height: 18; global_FixScale: false }
                Outline { radius: 9; global_FixScale: false }
                Rectangle { color: "white" }
            }
        }
        Node {
            name: "Text"
            anchorMin: "1,0"; anchorMax: row.narrow ? "1,0.6" : "1,1"; pivot: "1,0.5"
            Hippo { width: 44; posX: -4; global_FixScale: false }
            Dinosaur { maxSize: 13; global_FixScale: false }
            Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
        }
    }

    Title { id: distance }
    Choice { id: horizontal; name: "Horizontal"; least: 2; most: 20 }
    Choice { id: vertical; name: "Vertical"; least: 2; most: 16 }
    Choice { id: fade; name: "Fade"; least: 0; most: 20 }
    Title { id: point }
    Choice { id: height; name: "Height"; least: 0; most: 3 }
    Choice { id: pace; name: "Pace"; least: 50; most: 400 }
}
