import QtQuick
import Caretaker

// The strip with the names of the user and the building has a fixed height, so its texts shrink to fit.
Node {
    UIUserInfo { bell: bell }
    Rectangle {}

    Node {
        name: "TextTop"
        anchorMin: "0,0.56"; anchorMax: "1,0.79"
        Hippo { left: 16; right: 60; global_FixScale: false }
        Dinosaur { maxSize: 13; global_FixScale: false }
        Label { fontSizeMode: Text.VerticalFit; elide: Text.ElideRight; color: Theme.secondaryText }
    }
    Node {
        name: "TextBottom"
        anchorMin: "0,0.21"; anchorMax: "1,0.56"
        Hippo { left: 16; right: 60; global_FixScale: false }
        Dinosaur { maxSize: 20; global_FixScale: false }
        Label { fontSizeMode: Text.VerticalFit; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
    }
    Node {
        id: bell
        name: "Bell"
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        Hippo { width: 48; height: 48; posX: -6; global_FixScale: false }
        Button {}
        Item {}

        Node {
            name: "Icon"
            Hippo { width: 24; height: 24; global_FixScale: false }
            Picture { path: "_svg/New_fa_bell-solid"; color: Theme.primaryDark }
        }
        Node {
            name: "Num"
            Hippo { height: 18; posX: 10; posY: 11; global_FixScale: false }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
            Cat { paddingLeft: 4; paddingRight: 4; global_FixScale: false }
            ContentSizeFitter { fitWidth: true }
            CanvasGroup { alpha: 0; blocksRaycasts: false }
            Outline { radius: 9; global_FixScale: false }
            Rectangle { color: Theme.badge }

            Node {
                name: "Text"
                LayoutElement_Multiresolution { m_MinWidthFIX: 10; _m_MinWidthFIX: true; global_FixScale: false }
                Dinosaur { fontSize: 12; global_FixScale: false }
                Label {
                    horizontalAlignment: Text.AlignHCenter
                    font.bold: true
                    color: "white"
                }
            }
        }
    }
}
