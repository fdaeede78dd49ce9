import QtQuick
import Caretaker
import "../viewer"

Node {
    name: "Space"
    anchorMin: "0,0"; anchorMax: "1,1"
    clip: true
    TestSpaceCreater {
        view: view; black: black.mark; white: white.mark; electron: electron.electron; arrow: arrow.arrow
        zoom: zoom.zoom; turn: turn.button; whole: whole.button
    }

    Node {
        name: "Blocks"
        anchorMin: "0,0"; anchorMax: "1,1"
        ClickEventHandler {}
        ModelView { id: view }
    }
    InfoDialogMark { id: black; name: "Black" }
    InfoDialogMark { id: white; name: "White" }
    Electron { id: electron; name: "Electron" }
    DirectionArrow { id: arrow; active: false }
    Node {
        name: "Top"
        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
        Hippo { left: 12; right: 12; height: 44; posY: -12; global_FixScale: false }

        PlateButton { id: turn; name: "Turn"; icon: "arrow-repeat"; anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5" }
        PlateButton { id: whole; name: "Whole"; icon: "New_透視"; anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5" }
    }
    Node {
        name: "Bottom"
        anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
        Hippo { height: 44; posY: 14; global_FixScale: false }
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.MiddleCenter }

        ZoomPanel { id: zoom }
    }
}
