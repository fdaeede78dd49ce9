import QtQuick
import Caretaker

// The mark of a building component, with its name, actions and open repair reports. The position of the node
// is the marked point.
Node {
    name: "Mark"
    anchorMin: "0,0"; anchorMax: "0,0"
    CanvasGroup {}
    InfoDialogCtrlMark2 { info: info; pointer: pointer; infoText: text; infoButton: infoButton; close: close; buttons: buttons; repair: repair; repairNumber: number; zoom: 0.5 }

    Node {
        id: pointer
        name: "Pointer"
        raycastTarget: false
        pivot: "0.5,0.5"
        Hippo { width: 13; height: 13; posY: 14; global_FixScale: false }
        Item {
            Rectangle { anchors.fill: parent; rotation: 45; color: Qt.alpha(Theme.primaryDark, 0.95) }
        }
    }
    Node {
        id: info
        name: "Info"
        pivot: "0.5,0"
        Hippo { width: 208; _posX: false; _posY: false }
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
        ContentSizeFitter { fitHeight: true }
        Outline { radius: 10; global_FixScale: false }
        Rectangle { color: Qt.alpha(Theme.primaryDark, 0.95) }

        Node {
            name: "Head"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 14; paddingTop: 6; paddingBottom: 6; global_FixScale: false }

            Node {
                id: text
                name: "Text"
                Dinosaur { fontSize: 15; global_FixScale: false }
                Button { id: infoButton; pressTint: "transparent" }
                LayoutElement_Multiresolution { m_FlexibleWidthFIX: 1; _m_FlexibleWidthFIX: true; m_MinHeightFIX: 44; _m_MinHeightFIX: true; global_FixScale: false }
                Label { supportRichText: true; verticalAlignment: Text.AlignVCenter; wrapMode: Text.Wrap; maximumLineCount: 4; elide: Text.ElideRight; font.bold: true; color: "white" }
            }
            Node {
                name: "Close"
                LayoutElement_Multiresolution { m_MinWidthFIX: 44; _m_MinWidthFIX: true; m_PreferredHeightFIX: 44; _m_PreferredHeightFIX: true; global_FixScale: false }
                Button { id: close; pressTint: Theme.pressedOnDark }
                Item {}

                Node {
                    name: "Icon"
                    raycastTarget: false
                    Hippo { width: 16; height: 16; global_FixScale: false }
                    Picture { path: "_svg/x-lg"; color: "white" }
                }
            }
        }
        Node {
            name: "Rule"
            LayoutElement_Multiresolution { m_PreferredHeightFIX: 1; _m_PreferredHeightFIX: true; global_FixScale: false }
            Rectangle { color: Qt.alpha(Theme.quietOnDark, 0.35) }
        }
        Node {
            id: buttons
            name: "Buttons"
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 6; paddingRight: 6; global_FixScale: false }
        }
    }
    Node {
        name: "Repair"
        pivot: "0.5,0"
        Hippo { width: 54; height: 44; _posX: false; _posY: false; global_FixScale: false }
        Button { id: repair; pressTint: "transparent" }
        Item {}

        Node {
            name: "Badge"
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "1,0.5"
            Hippo { height: 26; global_FixScale: false }
            Outline { radius: 13; global_FixScale: false }
            Rectangle { color: Theme.badge }

            Node {
                name: "Icon"
                raycastTarget: false
                anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
                Hippo { width: 15; height: 15; posX: 10; global_FixScale: false }
                Picture { path: "_svg/New_修繕"; color: "white" }
            }
            Node {
                id: number
                name: "Number"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { left: 26; right: 6; global_FixScale: false }
                Dinosaur { maxSize: 15; global_FixScale: false }
                Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; fontSizeMode: Text.Fit; font.bold: true; color: "white" }
            }
        }
    }
}
