import QtQuick
import Caretaker

// The viewer's dial, which shows a map or a compass, and below it the buttons to change the floor.
Node {
    id: dial
    property alias carousel: carousel

    name: "Carousel"
    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
    Hippo { width: 124; height: 178; posX: -12; posY: -12; global_FixScale: false }
    CanvasGroup {}
    CarouselController {
        id: carousel
        dial: turning; mapFace: mapFace; compassFace: compassFace; needle: needle; miniMap: miniMap; zoom: zoom
        floorText: floorText; floor: floor; up: up.button; down: down.button
    }

    component Face: Node {
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Button { pressTint: "transparent" }
        Outline { radius: 62; border: 4; global_FixScale: false }
        Rectangle { color: "#F2F6F8"; border.color: Theme.primaryDark }
    }
    component Zoom: Node {
        id: button
        property alias hold: hold
        property string icon
        Hippo { width: 44; height: 44; global_FixScale: false }
        HoldButton { id: hold }
        Outline { radius: 6; global_FixScale: false }
        Rectangle { color: Theme.mapButton }

        Node {
            raycastTarget: false
            Hippo { width: 22; height: 22; global_FixScale: false }
            Picture { path: "_svg/" + button.icon; color: "white" }
        }
    }
    component Step: Node {
        id: step
        property alias button: stepButton
        property string icon
        Hippo { width: 44; _posX: false; global_FixScale: false }
        Button { id: stepButton; pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            raycastTarget: false
            opacity: stepButton.interactable ? 1 : 0.35
            Hippo { width: 18; height: 18; global_FixScale: false }
            Picture { path: "_svg/" + step.icon; color: "white" }
        }
    }

    Node {
        id: turning
        name: "Dial"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,0.5"
        Hippo { height: 124; posY: -62; global_FixScale: false }

        Face {
            id: compassFace
            name: "Compass"

            Node {
                id: needle
                name: "Needle"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"

                Node {
                    name: "N"
                    anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                    Hippo { width: 24; height: 20; posY: -8; global_FixScale: false }
                    Dinosaur { fontSize: 13; global_FixScale: false }
                    Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; color: Theme.primaryDark; text: "N" }
                }
                Node {
                    name: "Hand"
                    Hippo { width: 56; height: 56; global_FixScale: false }
                    Picture { path: "viewer/needle" }
                }
            }
        }
        Face {
            id: mapFace
            name: "Map"

            Node {
                name: "Plan"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { left: 4; right: 4; top: 4; bottom: 4; global_FixScale: false }
                MiniMap { id: miniMap; map: map; points: points; zoomIn: zoomIn.hold; zoomOut: zoomOut.hold }
                RoundMap { id: map }

                Node { id: points; name: "Points"; anchorMin: "0,0"; anchorMax: "1,1" }
                Node {
                    name: "Place"
                    Hippo { width: 60; height: 60; global_FixScale: false }
                    Picture { path: "viewer/place" }
                }
            }
        }
    }
    Node {
        id: zoom
        name: "Zoom"
        anchorMin: "0,1"; anchorMax: "0,1"; pivot: "1,1"
        Hippo { width: 44; height: 96; posX: -10; posY: -10; global_FixScale: false }
        CanvasGroup { alpha: 0; blocksRaycasts: false }

        Zoom { id: zoomIn; name: "In"; icon: "plus-lg"; anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1" }
        Zoom { id: zoomOut; name: "Out"; icon: "New_Minus"; anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,0" }
    }
    Plate {
        name: "Floor"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { left: -4; right: -4; height: 44; global_FixScale: false }

        Step { id: down; name: "Down"; icon: "chevron-down"; anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5" }
        Step { id: up; name: "Up"; icon: "chevron-up"; anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5" }
        Node {
            name: "Name"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 44; right: 44; global_FixScale: false }
            Button { id: floor; pressTint: Theme.pressedOnDark }
            Item {}

            Node {
                id: floorText
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Dinosaur { maxSize: 17; global_FixScale: false }
                Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
            }
        }
    }
}
