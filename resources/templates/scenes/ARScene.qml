import QtQuick
import Caretaker
import "../viewer"
import "../ui_bim" as Kit

// The scene of the 3D viewer: the building with its controls, and at the right a free strip for the toolbar.
Node {
    component Beside: Node {
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { right: 44; fixScale: true; global_FixScale: false }
    }

    Node {
        name: "Viewer"
        Canvas {}
        Rectangle { color: Theme.primaryDark }

        Node {
            name: "Safe"
            SafeArea {}

            Beside {
                id: area
                name: "View"
                clip: true
                ARSceneController {
                    view: view; behind: behind; marks: marks; openMark: openMark; line: line; menu: menu
                    camera: camera.button; lastPlace: lastPlace.button; settings: settings.button; endOfMove: endOfMove
                    walk: walk.stick; look: look.stick; zoom: zoomPanel; height: heightPanel
                    figure: figure.controller; carousel: dial.carousel; config: config.config; details: details
                }

                Node {
                    name: "Building"
                    anchorMin: "0,0"; anchorMax: "1,1"
                    ClickEventHandler {}
                    CameraView { id: behind }
                    ModelView { id: view }
                }
                Node {
                    id: line
                    name: "Line"
                    active: false
                    raycastTarget: false
                    anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0.5"
                    Rectangle { color: Theme.secondary }
                }
                Node { id: marks; name: "Marks"; anchorMin: "0,0"; anchorMax: "1,1" }

                Joystick { id: walk; name: "Walk"; anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0"; posX: 28; posY: 18 }
                Joystick { id: look; name: "Look"; anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"; posX: -12; posY: 18 }
                Node {
                    name: "Sliders"
                    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                    Hippo { left: 140; right: 124; height: 44; posY: 14; global_FixScale: false }
                    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
                    Cat { spacing: 8; global_FixScale: false }

                    SliderPlate {
                        id: zoom
                        name: "Zoom"
                        icon: "zoom-in"
                        ZoomPanel2 { id: zoomPanel; slider: zoom.slider; reset: zoom.reset; fill: zoom.fill; text: zoom.text }
                    }
                    SliderPlate {
                        id: eye
                        name: "Height"
                        icon: "eye"
                        ViewPosHeightPanel { id: heightPanel; slider: eye.slider; reset: eye.reset; fill: eye.fill; text: eye.text; badge: badge; badgeText: badgeText }

                        Node {
                            name: "Badge"
                            anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,0"
                            Hippo { width: 46; height: 44; posY: 0; global_FixScale: false }
                            CanvasGroup { alpha: 0; blocksRaycasts: false }
                            Button { id: badge; pressTint: "transparent" }
                            Item {}

                            Node {
                                raycastTarget: false
                                anchorMin: "0,0.5"; anchorMax: "1,0.5"
                                Hippo { height: 30; global_FixScale: false }
                                Outline { radius: 6; global_FixScale: false }
                                Rectangle { color: "white" }

                                Node {
                                    id: badgeText
                                    anchorMin: "0,0"; anchorMax: "1,1"
                                    Dinosaur { maxSize: 13; global_FixScale: false }
                                    Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: Theme.primaryText }
                                }
                            }
                        }
                    }
                }
                Figure { id: figure }
                Node {
                    name: "Plates"
                    anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
                    Hippo { width: 148; height: 44; posX: 12; posY: -12; global_FixScale: false }

                    PlateButton { id: camera; name: "Camera"; icon: "camera-video"; anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5" }
                    PlateButton { id: lastPlace; name: "LastPlace"; icon: "clock-history" }
                    PlateButton { id: settings; name: "Settings"; icon: "gear"; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5" }
                }
                Dial { id: dial }
                Node {
                    name: "AboveSliders"
                    anchorMin: "0.5,0"; anchorMax: "0.5,0"; pivot: "0.5,0"
                    Hippo { width: 140; height: 44; posY: 66; global_FixScale: false }

                    Plate {
                        name: "EndOfMove"
                        anchorMin: "0,0"; anchorMax: "1,1"
                        CanvasGroup { alpha: 0; blocksRaycasts: false }
                        Button { id: endOfMove; pressTint: Theme.pressedOnDark }

                        Node {
                            raycastTarget: false
                            anchorMin: "0,0"; anchorMax: "1,1"
                            Dinosaur { maxSize: 15; global_FixScale: false }
                            Translator {}
                            Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white"; text: "[[結束移動]]" }
                        }
                    }
                }
                Node { id: openMark; name: "MarksAbove"; anchorMin: "0,0"; anchorMax: "1,1" }
                Node { // between the buttons at the left and the dial at the right
                    name: "BesideDial"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { left: 168; right: 198; posY: -12; global_FixScale: false }
                    HorizontalLayoutGroup { controlWidth: true }

                    Settings { id: config }
                }
                Node { id: menu; name: "Menu"; anchorMin: "0,0"; anchorMax: "1,1" }
            }
        }
    }
    Kit.KitCanvas {
        Node {
            id: details
            name: "BesideToolbar"
            anchorMin: "0,0"; anchorMax: "1,1"
            Kit.DetailPanel {}
        }
    }
}
