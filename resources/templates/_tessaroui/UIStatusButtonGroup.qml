import QtQuick
import Caretaker

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    CanvasGroup {}
    UIStatusButtonGroup { titleContainerRT: titles; buttonGroupRT: buttons; backBTN: back.button; menuBTN: menu.button }

    // The title is always in the middle of the screen, for any number of buttons.
    Node {
        id: titles
        name: "Titles"
        anchorMin: "0,0"; anchorMax: "1,1"
        sizeDelta: Qt.point(-2 * Math.max(back.width, buttons.width), 0)
    }
    component Corner: Node {
        property alias button: button
        property alias path: picture.path
        anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
        Hippo { width: 48; global_FixScale: false }
        Button { id: button; pressTint: Theme.pressedOnDark }
        Item {}

        Node {
            Hippo { width: 24; height: 24; global_FixScale: false }
            Picture { id: picture; color: "white" }
        }
    }
    Corner { id: menu; name: "Menu"; path: "_svg/list" }
    Corner { id: back; name: "Back"; path: "_svg/arrow-left" }
    Node {
        id: buttons
        name: "Buttons"
        anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
        HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleRight }
        ContentSizeFitter { fitWidth: true }
    }
}
