import QtQuick
import Caretaker

Node {
    name: "NoData"
    raycastTarget: false
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    Hippo { height: 280 }
    Placard { icon: icon; text: text }

    Node {
        id: icon
        Hippo { width: 48; height: 48; posY: 16 }
        Picture { path: "_svg/inbox"; color: Theme.disabled }
    }
    Node {
        id: text
        name: "Text"
        anchorMin: "0,0.5"; anchorMax: "1,0.5"; pivot: "0.5,1"
        Hippo { left: 16; right: 16; posY: -21 }
        ContentSizeFitter { fitHeight: true }
        Dinosaur { fontSize: 15 }
        Translator {}
        Label { horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap; color: Theme.secondaryText }
    }
}
