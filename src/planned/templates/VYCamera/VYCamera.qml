import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    id: screen
    readonly property bool landscape: width > height
    name: "VYCamera"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    Sheet { body: body; room: room }
    VYCamera { camera: camera; editor: editing.editor; collection: collection.button; close: close.button }
    LiveCamera { id: camera; side: 1920; view: picture; info: info; change: change.button; shot: shot.button }

    Node {
        id: body
        name: "Body"
        anchorMin: "0,0"; anchorMax: "1,1"
        Rectangle { color: Theme.primaryDark }
        CameraView { id: picture }

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                id: room
                name: "Room"
                anchorMin: "0,0"; anchorMax: "1,1"

                Node {
                    id: info
                    name: "Info"
                    raycastTarget: false
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Hippo { left: 24; right: 24; global_FixScale: false }
                    Dinosaur { fontSize: 17 }
                    Label { horizontalAlignment: Text.AlignHCenter; verticalAlignment: Text.AlignVCenter; wrapMode: Text.Wrap; color: "white" }
                }
                CameraPlate {
                    id: shot
                    name: "Shot"
                    property string corner: screen.landscape ? "1,0.5" : "0.5,0"
                    anchorMin: corner; anchorMax: corner
                    Hippo { width: 76; height: 76; posY: 45; fix_Landscape: true; lan_DPosX: -45; lan_DPosY: -45; global_FixScale: false }
                    opacity: button.interactable ? 1 : 0.5
                    path: "_svg/camera"; color: Theme.primary
                }
                CameraPlate {
                    id: collection
                    name: "Collection"
                    property string corner: screen.landscape ? "1,0" : "0,0"
                    anchorMin: corner; anchorMax: corner
                    pivot: screen.landscape ? "0.5,-0.1" : "-0.1,0.5"
                    Hippo { width: 52; height: 52; posY: 45; fix_Landscape: true; lan_DPosX: -45; lan_DPosY: -45; global_FixScale: false }
                    path: "_svg/images"
                }
                CameraPlate {
                    id: change
                    name: "Switch"
                    property string corner: screen.landscape ? "1,1" : "1,0"
                    anchorMin: corner; anchorMax: corner
                    pivot: screen.landscape ? "0.5,1.1" : "1.1,0.5"
                    Hippo { width: 52; height: 52; posY: 45; fix_Landscape: true; lan_DPosX: -45; lan_DPosY: -45; global_FixScale: false }
                    path: "_svg/arrow-repeat"
                }
                CameraPlate {
                    id: close
                    name: "Close"
                    property string corner: screen.landscape ? "0,1" : "1,1"
                    anchorMin: corner; anchorMax: corner; pivot: corner
                    Hippo { width: 52; height: 52; posX: -8; posY: -8; fix_Landscape: true; lan_DPosX: 16; global_FixScale: false }
                    path: "_svg/x-lg"
                }
                PhotoEditing { id: editing }
            }
        }
    }
}
