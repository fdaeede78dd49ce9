import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    name: "Tutorial"
    Canvas { sortingOrder: 500 }
    CanvasGroup {}
    FadeOnStart { duration: 0.3 }
    Tutorial { target: picture; back: back.button; next: next.button; step: step; nextText: nextText }
    Rectangle { color: Qt.alpha(Theme.scrim, 0.92) }

    Node {
        name: "Safe"
        SafeArea {}

        Node {
            name: "Screen"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 56; right: 56; top: 40; bottom: 144; global_FixScale: false; fix_Landscape: true; lan_DTop: -16; lan_DBottom: -88 }

            // A light plate behind the screenshot distinguishes it from the app itself. It also contains the
            // number of the step.
            Rectangle {
                readonly property real margin: step.height / 4
                x: picture.x - margin
                y: picture.y - margin
                width: picture.width + margin * 2
                height: picture.height + margin + step.height
                radius: margin
                color: Theme.well
            }
            Node {
                id: picture
                name: "Picture"
                AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
                Picture {}

                Node {
                    id: step
                    name: "Step"
                    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,1"
                    Hippo { height: 40; global_FixScale: false }
                    Dinosaur { fontSize: 17; global_FixScale: false }
                    Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; color: Theme.primaryText }
                }
            }
        }
        Node {
            name: "Buttons"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { left: 24; right: 24; height: 48; posY: 20; global_FixScale: false }

            CameraPlate {
                id: back
                name: "Back"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
                Hippo { width: 64; global_FixScale: false }
                path: "_svg/arrow-left"
                opacity: button.interactable ? 1 : 0.4
            }
            Node {
                id: next
                property alias button: nextButton
                name: "Next"
                anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
                Hippo { width: 120; global_FixScale: false }
                Button { id: nextButton }
                Outline { radius: 10; global_FixScale: false }
                Rectangle { color: Theme.primary }

                Node {
                    id: nextText
                    name: "Text"
                    raycastTarget: false
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Hippo { left: 8; right: 8; global_FixScale: false }
                    Dinosaur { maxSize: 17; global_FixScale: false }
                    Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
                }
            }
        }
    }
}
