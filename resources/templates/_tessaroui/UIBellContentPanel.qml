import QtQuick
import Caretaker

Node {
    component HeadButton: Node {
        property alias path: icon.path
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        Hippo { width: 56; global_FixScale: false }
        Button { pressTint: "#24FFFFFF" }
        Item { anchors.fill: parent }
        Node {
            name: "Icon"
            Hippo { width: 22; height: 22; global_FixScale: false }
            Picture { id: icon; anchors.fill: parent; color: "white" }
        }
    }

    name: "MessagePanel"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Sheet { body: body }
    UIBellContentPanel { close: close; checkall: checkall; listArea: list }

    Node {
        id: body
        name: "Body"
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { anchors.fill: parent; color: "#0C2B3D" }

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                name: "Head"
                anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                Hippo { height: 48; global_FixScale: false }

                Node {
                    name: "Title"
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Hippo { left: 60; right: 60; global_FixScale: false }
                    Translator {}
                    Dinosaur { minSize: 8; maxSize: 17; global_FixScale: false }
                    Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; text: "[[通知訊息]]"; color: "white" }
                }
                HeadButton { id: close; name: "Close"; path: "_svg/x-lg" }
                HeadButton { id: checkall; name: "CheckAll"; path: "_svg/check2-all"; anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5" }
            }
            Node {
                id: list
                name: "List"
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { top: 48; global_FixScale: false }
                CanvasGroup {}
                Rectangle { anchors.fill: parent; color: "#F6F6F6" }
            }
        }
    }
}
