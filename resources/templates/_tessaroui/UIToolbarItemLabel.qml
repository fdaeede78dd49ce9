import QtQuick
import Caretaker

Node {
    MyToggle { id: toggle; targets: [content.icon, content.label]; onColor: "white"; normalColor: Theme.quietOnDark }
    UIToolbarItemLabel { id: tab; icon: content.icon; label: content.label; bubble: bubble; box: box; pointer: pointer; tools: tools }
    Item {}

    component Marker: Node {
        Rectangle { color: Theme.secondary }
    }

    Marker {
        name: "MarkerAbove"
        active: toggle.isOn && !tab.landscape
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { left: 12; right: 12; height: 3; global_FixScale: false }
    }
    Marker {
        name: "MarkerBeside"
        active: toggle.isOn && tab.landscape
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        Hippo { width: 3; top: 9; bottom: 9; global_FixScale: false }
    }
    TabContent {
        id: content
        name: "Content"
        raycastTarget: false
        on: toggle.isOn
        anchorMin: tab.small ? "-0.125,0" : "0,0"; anchorMax: tab.small ? "1.125,1" : "1,1"
        scale: tab.small ? 0.8 : 1
        Hippo { top: 3; global_FixScale: false } // leaves room for the line that marks the selected tab
    }
    Node {
        id: bubble
        name: "Bubble"
        pivot: "0,1" // the default anchors at the tab's centre keep the bubble beside the icon at any tab height
        Hippo { height: 20; posX: 3; posY: 24; global_FixScale: false }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }
        Cat { paddingLeft: 5; paddingRight: 5; global_FixScale: false }
        ContentSizeFitter { fitWidth: true }
        CanvasGroup { alpha: 0; blocksRaycasts: false }
        Outline { radius: 10; border: 2; global_FixScale: false }
        Rectangle { color: Theme.badge; border.color: Theme.primaryDark }

        Node {
            name: "Text"
            LayoutElement_Multiresolution { m_MinWidthFIX: 10; _m_MinWidthFIX: true; global_FixScale: false }
            Dinosaur { fontSize: 11; global_FixScale: false }
            Label { horizontalAlignment: Text.AlignHCenter; font.bold: true; color: "white" }
        }
    }
    Node {
        id: box
        name: "Box"
        anchorMin: tab.landscape ? "0,0" : "0,1"; anchorMax: tab.landscape ? "0,0" : "0,1"; pivot: tab.landscape ? "1,0" : "0,0"
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true }
        Cat { paddingLeft: 8; paddingRight: 8; paddingTop: 8; paddingBottom: 8; global_FixScale: false }
        ContentSizeFitter { fitWidth: true; fitHeight: true }
        CanvasGroup { alpha: 0; blocksRaycasts: false }
        Floating { enabled: false }

        Node {
            id: pointer
            name: "Pointer"
            rotation: 45
            anchorMin: tab.landscape ? "1,0" : "0,0"; anchorMax: tab.landscape ? "1,0" : "0,0"
            Hippo { width: 13; height: 13; _posX: false; _posY: false; global_FixScale: false }
            LayoutElement { ignoreLayout: true }
            Outline { radius: 2; global_FixScale: false }
            Rectangle { color: Theme.primaryDark }
        }
        Node {
            id: tools
            name: "Tools"
            HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 4; paddingRight: 4; paddingTop: 4; paddingBottom: 4 }
            Outline { radius: 10 }
            Shadow { drop: 10; blur: 36; strength: 0.34 }
            Rectangle { color: Theme.primaryDark }
        }
    }
}
