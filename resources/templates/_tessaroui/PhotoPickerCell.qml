import QtQuick
import Caretaker

Node {
    CanvasGroup {}
    Button {}
    PhotoPickerCell { id: cell; picture: picture; title: title }
    Rectangle { color: cell.isFolder ? "white" : Theme.well }

    Node {
        name: "Icon"
        readonly property string place: cell.isFolder ? "0.5,0.6" : "0.5,0.5"
        raycastTarget: false
        visible: !cell.hasPicture
        anchorMin: place; anchorMax: place
        Hippo { width: 32; height: 32 }
        Picture { path: cell.icon; color: cell.isFolder ? Theme.primary : Theme.disabled }
    }
    Node {
        id: title
        name: "Name"
        raycastTarget: false
        visible: cell.isFolder
        anchorMin: "0,0"; anchorMax: "1,0.42"
        Hippo { left: 6; right: 6; bottom: 4; global_FixScale: false }
        Dinosaur { fontSize: 13 }
        Label { horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; color: Theme.primaryText }
    }
    Node {
        id: picture
        name: "Picture"
        raycastTarget: false
        visible: cell.hasPicture
        anchorMin: "0,0"; anchorMax: "1,1"
        Picture { covers: true }
    }
    TickSquare {
        active: cell.several && !cell.isFolder
        raycastTarget: false
        anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"
        Hippo { width: 22; height: 22; posX: -6; posY: -6 }
        isOn: cell.isOn
    }
}
