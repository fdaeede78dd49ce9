import QtQuick
import Caretaker

Node {
    name: "PhotoPicker"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Sheet { body: body; room: room }
    UIPhotoPickerPanel { camera: camera; editor: editing.editor; cancel: cancel.button; library: library.button }
    LiveCamera { id: camera; side: 1080; view: picture; info: info; change: change.button; shot: shot.button }

    component Tool: CameraPlate {
        property real place // distance from the middle in points
        anchorMin: "0.5,0"; anchorMax: "0.5,0"
        Hippo { width: 52; height: 52; posX: place; posY: 84; global_FixScale: false }
        opacity: button.interactable ? 1 : 0.45
    }

    Node {
        id: body
        name: "Body"
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { color: Theme.primaryDark }

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                id: room
                name: "Room"
                anchorMin: "0,0"; anchorMax: "1,1"

                Node {
                    id: area
                    name: "Area" // the same as in the photo editor, so that the picture keeps its position

                    Node {
                        name: "Preview"
                        AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
                        Rectangle { color: Theme.behindPhoto }
                        CameraView { id: picture }

                        Node {
                            id: info
                            name: "Info"
                            raycastTarget: false
                            anchorMin: "0,0"; anchorMax: "1,1"
                            Hippo { left: 24; right: 24; global_FixScale: false }
                            Dinosaur { fontSize: 17 }
                            Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; wrapMode: Text.Wrap; color: "white" }
                        }
                    }
                }
                Node {
                    name: "Controls"
                    PhotoTools { photo: area; shift: 17 } // centres the row, whose main button isn't in its middle

                    Tool { id: cancel; name: "Cancel"; place: -138; path: "_svg/x-lg" }
                    Tool { id: library; name: "Library"; place: -76; path: "_svg/images" }
                    Tool { id: change; name: "Switch"; place: 104; path: "_svg/arrow-repeat" }
                    CameraPlate {
                        id: shot
                        name: "Shot"
                        anchorMin: "0.5,0"; anchorMax: "0.5,0"
                        Hippo { width: 76; height: 76; posY: 84; global_FixScale: false }
                        opacity: button.interactable ? 1 : 0.45
                        path: "_svg/camera"; color: Theme.primary
                    }
                }
                PhotoEditing { id: editing }
            }
        }
    }
}
