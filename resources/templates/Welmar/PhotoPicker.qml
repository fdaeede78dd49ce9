import QtQuick
import Caretaker
import "../_tessaroui"

SheetFrame {
    name: "PhotoLibrary"
    PhotoPicker {
        title: titleNode; close: close; back: back; folder: folder; noPhotos: noPhotos
        listArea: area; foot: foot; done: foot.done
    }

    head: HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
    below: [
        Node {
            id: area
            name: "List"
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { top: 44 }
            Rectangle { color: Theme.page }
        },
        Node {
            name: "Folder"
            anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            Hippo { height: 44 }
            HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandHeight: true; childAlignment: HorizontalLayoutGroup.MiddleLeft }
            Cat { paddingLeft: 16; paddingRight: 16; spacing: 12 }
            Button { id: back }
            Rectangle {}

            Node {
                name: "Icon"
                raycastTarget: false
                LayoutElement_Multiresolution { m_MinWidthFIX: 18; _m_MinWidthFIX: true }
                Picture { path: back.interactable ? "_svg/arrow-left" : "_svg/house"; color: Theme.primary }
            }
            Node {
                id: folder
                name: "Name"
                raycastTarget: false
                LayoutElement { minWidth: 1; flexibleWidth: 1 }
                Dinosaur { fontSize: 15 }
                Label { verticalAlignment: Text.AlignVCenter; elide: Text.ElideRight; font.bold: true; color: Theme.primaryText }
            }
            Node {
                id: noPhotos
                name: "NoPhotos"
                raycastTarget: false
                Translator {}
                Dinosaur { fontSize: 13 }
                Label { verticalAlignment: Text.AlignVCenter; text: "[[沒有照片]]"; color: Theme.secondaryText }
            }
            Node {
                name: "Line"
                raycastTarget: false
                LayoutElement { ignoreLayout: true }
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { height: 1 }
                Rectangle { color: Theme.gridLine }
            }
        },
        SheetFoot { id: foot }
    ]
}
