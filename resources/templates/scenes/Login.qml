import QtQuick
import Caretaker

Node {
    // Sizes are defined for a phone. For each inch that a screen is larger, they grow by 17 %.
    component Box: Hippo { fixScale: true; percentPerInch: 17 }
    component Letters: Dinosaur { fixScale: true; percentPerInch: 17 }
    component Line: Text {
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        elide: Text.ElideRight
        textFormat: Text.PlainText
    }

    Node {
        id: screen
        name: "Login"
        readonly property bool wide: width > height
        Canvas {}
        Rectangle { color: Theme.primaryDark }

        Node { name: "Controller"; LoginControllerNew { id: controller; winFixBTN: button; versionTXT: version } }
        Node {
            name: "Safe"
            SafeArea {}

            Node {
                name: "Name"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { left: 28; right: 28; height: 64; posY: -39 }
                Letters { maxSize: 38 }
                Line {
                    font.bold: true
                    color: "white"
                    text: "Caretaker"
                }
            }
            Node {
                name: "Purpose"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { left: 28; right: 28; height: 22; posY: -96 }
                Letters { maxSize: 15 }
                Translator {}
                Line {
                    color: Theme.quietOnDark
                    text: "[[建築設施與資產管理]]"
                }
            }
            // The picture fills the space between the name and the panel. Positions in it refer to an area of
            // 375 x 459, which reaches from the top of the clock down to the pump.
            Node {
                name: "Sky"
                anchorMin: screen.wide ? "0.5,0" : "0,0"; anchorMax: "1,1"
                Box { top: screen.wide ? 16 : 160; bottom: 165 }

                Node {
                    name: "Night"
                    anchorMin: "0,0"; anchorMax: "1,1"
                    AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent; aspectRatio: 375 / 459 }

                    Node {
                        name: "Street" // continues the street on both sides of the picture
                        anchorMin: Qt.point(-9, 80 / 459); anchorMax: Qt.point(10, 82 / 459)
                        Repeater {
                            model: [0, 10 / 19]
                            Rectangle {
                                x: parent.width * modelData
                                width: parent.width * 9 / 19
                                height: parent.height
                                color: Theme.quietOnDark
                                antialiasing: true
                            }
                        }
                    }
                    Node {
                        name: "Houses"
                        anchorMin: Qt.point(0, -165 / 459); anchorMax: Qt.point(1, 647 / 459)
                        Picture { path: "_login/night" }
                    }
                    Node {
                        name: "Fan"
                        anchorMin: Qt.point(163 / 375, 367 / 459); anchorMax: Qt.point(195 / 375, 399 / 459)
                        RotateLoopHelper { duration: 3 }
                        Picture { path: "_login/fan" }
                    }
                    Node {
                        name: "Clock"
                        anchorMin: Qt.point(240 / 375, 363 / 459); anchorMax: Qt.point(336 / 375, 1)
                        CartoonPlayer { tickRT: hand }
                        Picture { path: "_login/clock" }

                        Node {
                            id: hand
                            name: "Hand"
                            anchorMin: Qt.point(18 / 96, 18 / 96); anchorMax: Qt.point(78 / 96, 78 / 96)
                            rotation: 65
                            Picture { path: "_login/hand" }
                        }
                    }
                }
            }

            Node {
                name: "Code" // the user enters the portal's code here after signing in with an external browser
                active: Qt.platform.os === "windows"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { left: 28; right: 28; height: 30; posY: -124 }
                Outline { radius: 6 }
                Rectangle {}
                TextInput {
                    verticalAlignment: TextInput.AlignVCenter
                    leftPadding: height * 0.3
                    rightPadding: leftPadding
                    font.pixelSize: Math.max(1, height / 2)
                    activeFocusOnPress: false
                    clip: true
                    onAccepted: controller.CodeGet(text)
                }
            }
        }

        // Only the top of this sheet is visible. An upward swipe moves it over the whole screen.
        Node {
            id: panel
            name: "Panel"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Box { height: 165 }
            CanvasGroup {}
            DragController { panelRT: panel; welcomeTXT: welcome }

            Node {
                name: "Sheet"
                anchorMin: "0,-14"; anchorMax: "1,1"
                Outline { radius: 14; fixScale: true; percentPerInch: 17 }
                Rectangle {}
            }
            Node {
                name: "Grip"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                Box { width: 44; height: 5; posY: -10 }
                Rectangle { radius: height / 2; color: "#B5C0C7" }
            }
            Node {
                name: "Arrow"
                anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
                Box { width: 16; height: 16; posY: -21 }
                Picture { path: "_svg/New_ArrowR"; rotation: -90; color: Theme.primary }
            }
            Node {
                name: "Swipe"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { left: 28; right: 28; height: 24; posY: -37 }
                Letters { maxSize: 17 }
                Translator {}
                Line {
                    color: Theme.primaryText
                    horizontalAlignment: Text.AlignHCenter
                    font.bold: true
                    text: "[[向上滑動登入]]"
                }
            }
            Node {
                name: "Button"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { left: 28; right: 28; height: 44; posY: -71 }
                Button { id: button }
                Rectangle {
                    radius: height * 6 / 44
                    border { width: height / 44; color: Theme.outline }
                }

                Node {
                    name: "Text"
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Letters { maxSize: 15 }
                    Translator {}
                    Line {
                        color: Theme.primaryText
                        horizontalAlignment: Text.AlignHCenter
                        font.bold: true
                        text: "[[登入]]"
                    }
                }
            }
            Node {
                id: version
                name: "Version"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Box { height: 16; posY: -125 }
                Letters { maxSize: 12 }
                Line { horizontalAlignment: Text.AlignHCenter; color: Theme.secondaryText }
            }
            Node {
                id: welcome
                name: "Welcome"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0.5"
                Box { left: 28; right: 28; height: 56; posY: -140 }
                Letters { maxSize: 38 }
                CanvasGroup { alpha: 0 }
                Translator {}
                Line {
                    color: Theme.primary
                    horizontalAlignment: Text.AlignHCenter
                    font.bold: true
                    text: "[[歡迎]]"
                }
            }
        }
    }
}
