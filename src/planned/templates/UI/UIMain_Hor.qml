import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    UIMain_Hor { viewer: viewer; toolbar: toolbar }
    Rectangle { color: Theme.primaryDark }

    Node {
        name: "Safe"
        SafeArea {}
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true }

        Node {
            id: viewer
            name: "Viewer"
            clip: true
            LayoutElement { flexibleWidth: 1 }
            Rectangle { color: Theme.page }
        }
        Node {
            name: "Toolbar"
            LayoutElement_Multiresolution { m_MinWidthFIX: 60; _m_MinWidthFIX: true; fixScale: true; global_FixScale: false }

            Node {
                name: "Shadow"
                raycastTarget: false
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "1,0.5"
                Hippo { width: 9.67; global_FixScale: false }
                ToolbarShade { landscape: true }
            }
            Node {
                id: toolbar
                name: "Tabs"
                anchorMin: "0,0"; anchorMax: "1,1"
                VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
            }
        }
    }
}
