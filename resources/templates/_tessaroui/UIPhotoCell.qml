import QtQuick
import Caretaker

Node {
    VerticalLayoutGroup {}
    Spider { spacing: 4 }
    ContentSizeFitter { fitWidth: true; fitHeight: true }
    UIPhotoCell {
        id: cell
        box: take; photo: look; close: close.button; newPic: another.button
        noteBTN: write; noteText: words; duplicate: shared
    }

    Node {
        name: "Box"
        Hippo { width: 120; height: 96 }
        Outline { radius: 4 }
        Button { id: take; pressTint: cell.canEdit ? Qt.alpha(Theme.primaryText, 0.1) : "transparent" }
        Rectangle { color: Theme.well }

        Node {
            name: "NoImage"
            active: cell.noImage
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Picture { path: "_tessaroui/slot"; visible: cell.canEdit }

            Node {
                raycastTarget: false
                Hippo { width: 28; height: 28 }
                Picture { path: cell.canEdit ? "_svg/camera" : "_svg/New_Noimage"; color: cell.canEdit ? Theme.primary : Theme.disabled }
            }
        }
        Node {
            name: "Missing"
            active: cell.missing
            raycastTarget: false
            Hippo { width: 28; height: 28 }
            Picture { path: cell.loading ? "_svg/arrow-repeat" : "_svg/wifi-off"; color: Theme.secondaryText }
        }
        Node {
            name: "Photo"
            AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent; aspectRatio: 1.25 }
            Button { id: look }
            Outline { radius: 4 }
            Item {}
            Picture { covers: true }
        }
        Node {
            id: shared
            name: "Duplicate"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0"
            Hippo { width: 28; height: 28; posX: 4; posY: 4 }
            Outline { radius: 6 }
            Rectangle { color: "white" }

            Node {
                raycastTarget: false
                Hippo { width: 17; height: 17 }
                Picture { path: "_svg/files"; color: Theme.primary }
            }
        }
        Node {
            name: "Waits"
            active: cell.waits
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 22; left: 4; right: 40; posY: 4 }
            Outline { radius: 3 }
            Dinosaur { maxSize: 12 }
            Translator {}
            Rectangle { color: Qt.alpha(Theme.primaryDark, 0.86) }
            Label { horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; text: "[[等待空位]]"; color: "white" }
        }
        PhotoPlate { id: close; name: "Close"; above: true; path: "_svg/x-lg"; iconSize: 13 }
        PhotoPlate { id: another; name: "NewPic"; path: "_svg/camera" }
    }
    Node {
        name: "Note"
        Hippo { width: 120; height: 32 }
        Button { id: write }
        Outline { radius: 6; border: 1 }
        Rectangle { border.color: Theme.outline }

        Node {
            raycastTarget: false
            anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
            Hippo { width: 15; height: 15; posX: 8 }
            Picture { path: "_svg/New_Edit"; color: Theme.primary }
        }
        Node {
            id: words
            name: "Text"
            raycastTarget: false
            anchorMin: "0,0"; anchorMax: "1,1"
            Hippo { left: 28; right: 6; top: 2; bottom: 2 }
            Dinosaur { maxSize: 13 }
            Label { lineHeight: 0.85; fontSizeMode: Text.VerticalFit; wrapMode: Text.Wrap; maximumLineCount: 2; elide: Text.ElideRight; color: Theme.primaryText }
        }
    }
}
