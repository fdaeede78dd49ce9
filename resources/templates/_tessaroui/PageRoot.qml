import QtQuick
import Caretaker

// The frame that all regions share: a header, the pages, and strips above and below the pages.
Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    Hippo { fix_Landscape: true; lan_DRight: 66.67; global_FixScale: false }
    VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    CanvasGroup {}
    UIContainer { viewer0RT: upper; viewer1RT: lower; viewer2RT: pages; statusBarContentRT: header }
    Rectangle { color: Theme.page }

    component Strips: Node {
        VerticalLayoutGroup { controlWidth: true; expandWidth: true }
        Rectangle {}
    }
    Node {
        id: header
        name: "Header"
        LayoutElement_Multiresolution { m_MinHeightFIX: 48; _m_MinHeightFIX: true; global_FixScale: false }
        Rectangle { color: Theme.primaryDark }
    }
    Strips { id: upper; name: "Upper" }
    Node {
        id: pages
        name: "Pages"
        LayoutElement { flexibleHeight: 1 }

        Node {
            name: "Line"
            z: 1; raycastTarget: false
            active: upper.height > 0
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 1; global_FixScale: false }
            Rectangle { color: Theme.gridLine }
        }
    }
    Strips { id: lower; name: "Lower" }
}
