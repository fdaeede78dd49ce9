import QtQuick
import Caretaker

// It stands between the buttons and the dial, above the sliders.
Plate {
    property alias config: config
    cover: 1

    name: "Settings"
    anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
    Hippo { width: 268; posX: 168; posY: -12; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    Spider { paddingTop: 4; paddingBottom: 4; global_FixScale: false }
    ContentSizeFitter { fitHeight: true }
    ConfigPanel { id: config; horizontal: horizontal; vertical: vertical; fade: fade; height: height; pace: pace; distanceText: distance; pointText: point }

    component Title: Node {
        Hippo { height: 24; global_FixScale: false }
        Dinosaur { minSize: 8; maxSize: 13; global_FixScale: false }
        Label { anchors { fill: parent; leftMargin: parent.height / 2 } verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: Theme.secondaryLight }
    }
    component Choice: Node {
        id: row
        property alias least: slider.minValue
        property alias most: slider.maxValue

        Hippo { height: 44; global_FixScale: false }
        SliderController {}

        Node {
            name: "Caption"
            anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
            Hippo { width: 100; posX: 12; global_FixScale: false }
            Dinosaur { minSize: 8; maxSize: 13; global_FixScale: false }
            Label { anchors.fill: parent; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; wrapMode: Text.Wrap; color: "white" }
        }
        Node {
            name: "Track"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 124; right: 56; global_FixScale: false }
            Slider { id: slider; handle: knob }
            Item { anchors.fill: parent }

            Node {
                raycastTarget: false
                anchorMin: "0,0.5"; anchorMax: "1,0.5"
                Hippo { height: 4; global_FixScale: false }
                Outline { radius: 2; global_FixScale: false }
                Rectangle { anchors.fill: parent; color: Theme.trackOnDark }
            }
            Node {
                id: knob
                raycastTarget: false
                Hippo { width: 18; height: 18; global_FixScale: false }
                Outline { radius: 9; global_FixScale: false }
                Rectangle { anchors.fill: parent; color: "white" }
            }
        }
        Node {
            name: "Text"
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            Hippo { width: 44; posX: -4; global_FixScale: false }
            Dinosaur { minSize: 8; maxSize: 13; global_FixScale: false }
            Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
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
