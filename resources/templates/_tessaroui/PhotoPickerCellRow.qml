import QtQuick
import Caretaker

Node {
    CanvasGroup {}
    Button {}
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
    Cat { paddingLeft: 16; paddingRight: 16; spacing: 12 }
    PhotoPickerCell { id: cell; picture: picture; title: title }
    Rectangle {}

    Node {
        name: "Well"
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 44; _m_MinWidthFIX: true; m_MinHeightFIX: 44; _m_MinHeightFIX: true }
        Outline { radius: 4 }
        Rectangle { color: cell.isFolder ? "white" : Theme.well }

        Node {
            name: "Icon"
            raycastTarget: false
            visible: !cell.hasPicture
            Hippo { width: 24; height: 24 }
            Picture { path: cell.icon; color: cell.isFolder ? Theme.primary : Theme.secondaryText }
        }
        Node {
            id: picture
            name: "Picture"
            raycastTarget: false
            visible: cell.hasPicture
            anchorMin: "0,0"; anchorMax: "1,1"
            Outline { radius: 4 }
            Picture { covers: true }
        }
    }
    Node {
        id: title
        name: "Name"
        raycastTarget: false
        LayoutElement { minWidth: 1; flexibleWidth: 1 }
        Dinosaur { fontSize: 15 }
        Label { wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; color: Theme.primaryText }
    }
    TickSquare {
        active: cell.several && !cell.isFolder
        raycastTarget: false
        LayoutElement_Multiresolution { m_MinWidthFIX: 22; _m_MinWidthFIX: true; m_MinHeightFIX: 22; _m_MinHeightFIX: true }
        isOn: cell.isOn
    }
    Node {
        name: "Line"
        raycastTarget: false
        LayoutElement { ignoreLayout: true }
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 1 }
        Rectangle { color: Theme.rowLine }
    }
}
