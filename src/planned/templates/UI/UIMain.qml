import QtQuick
import Caretaker
import "." as Looks
import "../_tessaroui"

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    UIMain { viewer: viewer; toolbar: toolbar; shield: shield; secondShield: secondShield; progress: progress; info: info }
    Rectangle { color: Theme.primaryDark }

    component Shield: Node {
        active: false
        anchorMin: "0,0"; anchorMax: "1,1"
        Item {}
    }

    Node {
        name: "Safe"
        SafeArea {}
        VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }

        Node {
            name: "StatusBar"
            LayoutElement_Multiresolution { m_MinHeightFIX: 48; _m_MinHeightFIX: true; global_FixScale: false }

            Looks.UIBackButton { name: "UIBackButton" }
            Node {
                name: "Titles"
                clip: true
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { left: 48; right: 48; global_FixScale: false }
                UIStatusBox {}
            }
        }
        Node {
            id: info
            name: "Info"
            active: false
            LayoutElement_Multiresolution { m_MinHeightFIX: 24; _m_MinHeightFIX: true; global_FixScale: false }
            Dinosaur { maxSize: 12; global_FixScale: false }
            Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; elide: Text.ElideRight; color: Theme.quietOnDark }
        }
        Node {
            name: "Pages"
            LayoutElement { flexibleHeight: 1 }
            Rectangle { color: Theme.page }

            Node {
                id: viewer
                name: "Viewer"
                clip: true
                anchorMin: "0,0"; anchorMax: "1,1"
            }
            Node {
                id: progress
                name: "Progress"
                active: false
                raycastTarget: false
                anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
                Hippo { height: 3; global_FixScale: false }
                Rectangle { color: Theme.secondary }
            }
        }
        Node {
            name: "Toolbar"
            LayoutElement_Multiresolution { m_MinHeightFIX: 52; _m_MinHeightFIX: true; fixScale: true; global_FixScale: false }

            Node {
                name: "Shadow"
                raycastTarget: false
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,0"
                Hippo { height: 9.67; global_FixScale: false }
                ToolbarShade {}
            }
            Node {
                id: toolbar
                name: "Tabs"
                anchorMin: "0,0"; anchorMax: "1,1"
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
            }
        }
    }
    Shield { id: shield; name: "Shield" }
    Shield { id: secondShield; name: "SShield" }
}
