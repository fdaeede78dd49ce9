import QtQuick
import Caretaker

// The strip keeps its height: its texts fit themselves in.
Node {
    UIUserInfo { bell: bell }
    Rectangle { anchors.fill: parent }

    Node {
        name: "TextTop"
        anchorMin: "0,0.56"; anchorMax: "1,0.79"
        Hippo { left: 16; right: 60; global_FixScale: false }
        Dinosaur { minSize: 8; maxSize: 13; global_FixScale: false }
        Label { anchors.fill: parent; fontSizeMode: Text.VerticalFit; elide: Text.ElideRight; color: "#56656F" }
    }
    Node {
        name: "TextBottom"
        anchorMin: "0,0.21"; anchorMax: "1,0.56"
        Hippo { left: 16; right: 60; global_FixScale: false }
        Dinosaur { minSize: 8; maxSize: 20; global_FixScale: false }
        Label { anchors.fill: parent; fontSizeMode: Text.VerticalFit; elide: Text.ElideRight; font.bold: true; color: "#0F1E27" }
    }
    Node {
        id: bell
        name: "Bell"
        anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
        Hippo { width: 48; height: 48; posX: -6; global_FixScale: false }
        Item { anchors.fill: parent }

        Node {
            name: "Icon"
            Hippo { width: 24; height: 24; global_FixScale: false }
            ColorRainbow { colorKey: ColorRainbow.PrimaryDarkColor }
            Picture { anchors.fill: parent; path: "_svg/New_fa_bell-solid" }
        }
    }
}
