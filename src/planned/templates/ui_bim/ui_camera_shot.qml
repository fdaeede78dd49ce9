import QtQuick
import Caretaker

Node {
    sizeDelta: "0,270"
    LayoutElement { preferredHeight: 270 }
    CanvasGroup {}
    Ui_camera_shot { viewPort: content; camera: camera; picture: picture; cameraText: cameraText.fix; pictureText: pictureText.fix }

    Node {
        name: "Container"
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}

        Node {
            name: "ImagesView"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,1"
            sizeDelta: "0,-90"; anchoredPosition: "0,45"
            ScrollView { content: content; horizontal: true; vertical: false }
            Rectangle { color: Theme.primaryDark }

            Node {
                id: content
                name: "Content"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
                HorizontalLayoutGroup { spacing: 16; paddingLeft: 25; paddingRight: 25; childAlignment: HorizontalLayoutGroup.MiddleLeft }
                ContentSizeFitter { fitWidth: true }
            }
        }
        KitButton {
            id: camera
            name: "CamBTN"
            anchorMin: "0,0"; anchorMax: "0.5,0"; pivot: "0.5,0"
            sizeDelta: "-37,70"; anchoredPosition: "6,10"
            ground: Theme.primary; picture: "_svg/camera"; iconSize: 0
            KitText { id: cameraText; bold: true; align: Text.AlignHCenter }
        }
        KitButton {
            id: picture
            name: "PicBTN"
            anchorMin: "0.5,0"; anchorMax: "1,0"; pivot: "0.5,0"
            sizeDelta: "-37,70"; anchoredPosition: "-6,10"
            ground: Theme.raisedOnDark; picture: "_svg/images"; iconSize: 0
            KitText { id: pictureText; bold: true; align: Text.AlignHCenter }
        }
    }
}
