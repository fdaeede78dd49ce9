import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    UIPageBIM { head: head; back: back; backBox: box; body: body; container: container }
    Rectangle { color: "white" }

    Node {
        id: box
        name: "BackBox"
        active: false
        LayoutElement_Multiresolution { m_PreferredHeightFIX: 44; _m_PreferredHeightFIX: true; fixScale: true }
        CanvasGroup { alpha: 0 }
        Rectangle { color: Theme.well }

        Node {
            name: "Icon"
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
            Hippo { width: 16; height: 16; posX: 16 }
            Picture { path: "_svg/New_ArrowL"; color: Theme.primary }
        }
        Node {
            name: "BackTXT"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 40; right: 16 }
            Dinosaur { fontSize: 15 }
            Label { verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; color: Theme.primary }
        }
        Node {
            id: back
            name: "BackBTN"
            anchorMin: "0,0"; anchorMax: "1,1"
            Button {}
            Item {}
        }
    }
    Node {
        id: head
        name: "HeadTXT"
        raycastTarget: false
        LayoutElement_Multiresolution { m_PreferredHeightFIX: 48; _m_PreferredHeightFIX: true; fixScale: true }
        Dinosaur { fontSize: 17 }
        Label { anchors { fill: parent; leftMargin: parent.height / 3; rightMargin: parent.height / 3 } verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
    }
    Node {
        id: body
        name: "Body"
        clip: true
        LayoutElement { flexibleHeight: 1 }
        ScrollView { content: container }
        Rectangle { color: "white" }

        Node {
            id: container
            name: "Container"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            VerticalLayoutGroup { controlWidth: true; expandWidth: true }
            ContentSizeFitter { fitHeight: true }
        }
        ScrollMark {}
    }
}
