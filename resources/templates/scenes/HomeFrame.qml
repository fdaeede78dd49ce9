import QtQuick
import Caretaker
import "../_tessaroui" as Looks

// The frame of both home scenes. The page and the toolbar move aside when the menu opens.
Node {
    property alias toolbox: toolbar.toolbox
    property alias pages: pages

    component Ink: Rectangle { color: Theme.primaryDark }
    component Rule: Rectangle { width: parent.width; height: 3; z: 1; color: Theme.raisedOnDark }
    component Whole: Node { anchorMin: "0,0"; anchorMax: "1,1" }
    component Plate: Node {
        property alias button: button
        property alias icon: picture.path
        property alias text: label.text
        LayoutElement { preferredWidth: 0 } // all buttons have equal widths
        Button { id: button; pressTint: Theme.pressedOnDark }
        Outline { radius: 6; global_FixScale: false }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }
        Cat { paddingLeft: 6; paddingRight: 6; spacing: 8; global_FixScale: false }
        Rectangle { color: Theme.raisedOnDark }

        Node {
            LayoutElement_Multiresolution { m_MinWidthFIX: 18; _m_MinWidthFIX: true; m_MinHeightFIX: 18; _m_MinHeightFIX: true; global_FixScale: false }
            Picture { id: picture; color: "white" }
        }
        Node {
            Dinosaur { maxSize: 15; global_FixScale: false }
            Translator {}
            Label { id: label; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
        }
    }

    Node {
        name: "Home"
        Canvas {}
        CanvasGroup { id: pages }

        Whole { name: "Shape"; ScreenResolutionManager {} }
        Whole {
            id: page
            name: "Page"
            Ink {}

            Node {
                name: "Safe"
                SafeArea {}

                Whole {
                    name: "AboveToolbar"
                    Hippo { bottom: 52; fix_Landscape: true; lan_DBottom: -52; fixScale: true; global_FixScale: false }
                    Looks.PageRoot {}
                }
            }
        }
    }
    Node {
        name: "Toolbar"
        Canvas { sortingOrder: 1 }

        Whole {
            id: bar
            name: "Bar"

            Node {
                name: "Safe"
                SafeArea {}
                Looks.Toolbox { id: toolbar }
            }
        }
    }
    Node {
        name: "Menu"
        Canvas { sortingOrder: 2 }
        CanvasGroup {}
        UIMenu {
            headTXT0: user; headTXT1: community; mainPanelRT: panel; contentRT: content; moveableRT: [page, bar]
            syncBTN: sync.button; logoutBTN: logout.button; closeBTN: close; outsideBTN: outside
        }

        Whole {
            name: "Outside"
            Button { id: outside; pressTint: "transparent" }
            Rectangle { anchors.fill: parent; color: Theme.scrim; opacity: 1 + panel.x / panel.width }
        }
        Node {
            name: "Safe"
            SafeArea {}

            Node {
                id: panel
                name: "Panel"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "1,0.5"
                Hippo { width: 300; _posX: false; global_FixScale: false }
                Rectangle { anchors { fill: parent; topMargin: -parent.height; bottomMargin: -parent.height } color: Theme.primaryDark }

                Node {
                    id: user
                    name: "User"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { left: 20; right: 56; height: 30; posY: -10; global_FixScale: false }
                    Dinosaur { maxSize: 20; global_FixScale: false }
                    Label { fontSizeMode: Text.Fit; elide: Text.ElideRight; font.bold: true; color: "white" }
                }
                Node {
                    id: community
                    name: "Community"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { left: 20; right: 56; height: 19; posY: -40; global_FixScale: false }
                    Dinosaur { maxSize: 13; global_FixScale: false }
                    Label { fontSizeMode: Text.Fit; elide: Text.ElideRight; color: Theme.quietOnDark }
                }
                Node {
                    name: "Close"
                    anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
                    Hippo { width: 56; height: 56; posY: 0; global_FixScale: false }
                    Button { id: close; pressTint: Theme.pressedOnDark }
                    Item {}

                    Node {
                        Hippo { width: 22; height: 22; global_FixScale: false }
                        Picture { path: "_svg/x-lg"; color: "white" }
                    }
                }
                Node {
                    name: "Actions"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { left: 20; right: 20; height: 44; posY: -71; global_FixScale: false }
                    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
                    Cat { spacing: 8; global_FixScale: false }

                    Plate { id: sync; name: "Sync"; icon: "_svg/arrow-repeat"; text: "[[同步]]" }
                    Plate { id: logout; name: "Logout"; icon: "_svg/box-arrow-right"; text: "[[登出]]" }
                }
                Whole {
                    name: "View"
                    Hippo { top: 130; bottom: 32; global_FixScale: false }
                    ScrollView { content: content }
                    Rectangle { anchors.fill: parent; color: Theme.primaryDark }
                    Rule { y: 0 }
                    Rule { y: parent.height - height }

                    Node {
                        id: content
                        name: "Content"
                        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                        VerticalLayoutGroup { controlWidth: true; expandWidth: true }
                        ContentSizeFitter { fitHeight: true }
                        Spider { paddingLeft: 20; paddingRight: 20; global_FixScale: false }
                    }
                }
                Node {
                    name: "Version"
                    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                    Hippo { left: 20; right: 20; height: 32; global_FixScale: false }
                    Dinosaur { maxSize: 12; global_FixScale: false }
                    Label { fontSizeMode: Text.Fit; color: Theme.quietOnDark; text: Qt.application.displayName + " " + Qt.application.version }
                }
            }
        }
    }
}
