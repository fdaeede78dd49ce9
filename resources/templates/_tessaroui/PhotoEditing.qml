import QtQuick
import Caretaker

// The photo editor with its drawing tools.
Node {
    id: screen
    property alias editor: editor
    name: "Editor"
    active: false
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    Rectangle { color: Theme.primaryDark }

    component Dot: Node {
        property real size // diameter in points
        property real place
        raycastTarget: false
        Hippo { width: size; height: size; posX: place; global_FixScale: false }
        Outline { radius: size / 2; global_FixScale: false }
        Rectangle {}
    }
    component Tool: Node {
        property alias path: icon.path
        property alias toggle: toggle
        anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0.5"
        Toggle { id: toggle; group: tools; pressTint: Theme.pressedOnDark }
        Outline { radius: 10; border: 2; global_FixScale: false }
        Rectangle { color: Theme.raisedOnDark; border.color: toggle.isOn ? "white" : Theme.raisedOnDark }

        Node {
            raycastTarget: false
            opacity: toggle.isOn ? 1 : 0.5
            Hippo { width: 22; height: 22; global_FixScale: false }
            Picture { id: icon }
        }
    }

    Node {
        id: surface
        name: "Surface"
        PhotoEditor {
            id: editor
            screen: screen; target: photo; lines: lines; bound: bound; trash: trash.button
            colors: palette; pencil: pencil.toggle; resize: thickness; cancel: cancel.button; ok: ok.button
        }
        Item {}

        Node {
            id: photo
            name: "Photo"
            raycastTarget: false
            AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
            Picture {}
            PolylineView { id: lines }

            Node {
                id: bound
                name: "Bound"
                raycastTarget: false
                Outline { radius: 4; border: 2; global_FixScale: false }
                Rectangle { color: "transparent"; border.color: Theme.secondary }
                PhotoPlate { id: trash; name: "Trash"; above: true; path: "_svg/New_Trash" }
            }
        }
    }
    Node {
        name: "Controls"
        PhotoTools { photo: surface }

        Node {
            name: "Colors"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 48; posY: 124; global_FixScale: false }
            ScrollRectVY { content: swatches; horizontal: true; vertical: false }
            Item {}

            Node {
                id: swatches
                name: "Swatches"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
                HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleLeft }
                Cat { paddingLeft: 8; paddingRight: 8 }
                ContentSizeFitter { fitWidth: true }
                ToggleGroup { id: palette }
            }
        }
        Node {
            name: "Tools"
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            Hippo { height: 124; global_FixScale: false }
            ToggleGroup { id: tools }

            Tool { name: "Hand"; path: "_svg/hand-index"; Hippo { width: 52; height: 44; posX: 16; posY: 98; global_FixScale: false } }
            Tool { id: pencil; name: "Pencil"; path: "_svg/pencil"; toggle.isOn: true; Hippo { width: 52; height: 44; posX: 76; posY: 98; global_FixScale: false } }

            Node {
                name: "Width"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0.5"
                Hippo { height: 44; left: 164; right: 40; posY: 98; global_FixScale: false }
                Slider { id: thickness; handle: knob; minValue: 2; maxValue: 20; value: 5 }
                Item { anchors { fill: parent; leftMargin: -parent.height / 2; rightMargin: -parent.height / 2 } }

                Dot { size: 5; anchorMin: "0,0.5"; anchorMax: "0,0.5"; place: -16 }
                Dot { size: 14; anchorMin: "1,0.5"; anchorMax: "1,0.5"; place: 20 }
                Node {
                    raycastTarget: false
                    anchorMin: "0,0.5"; anchorMax: "1,0.5"
                    Hippo { height: 4; global_FixScale: false }
                    Outline { radius: 2; global_FixScale: false }
                    Rectangle { color: Theme.quietOnDark }
                }
                Dot { id: knob; name: "Knob"; size: 24; anchorMin: "0,0.5"; anchorMax: "0,0.5" }
            }
            CameraPlate {
                id: cancel
                name: "Cancel"
                anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0.5"
                Hippo { width: 112; height: 52; posX: 16; posY: 38; global_FixScale: false }
                path: "_svg/x-lg"
            }
            CameraPlate {
                id: ok
                name: "OK"
                anchorMin: "0,0"; anchorMax: "1,0"
                Hippo { height: 52; left: 136; right: 16; posY: 38; global_FixScale: false }
                path: "_svg/New_Check"; color: Theme.primary
            }
        }
    }
}
