import QtQuick
import Caretaker

SheetFrame {
    name: "Scanner"
    title: "[[Scan]]"
    headMargin: 88
    usableWhileRising: true
    VYScanner { scanner: view.scanner; cancel: close; buttonGroup: buttons }

    head: Node {
        id: buttons
        name: "Buttons"
        anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
        Hippo { width: 88; posX: -2; global_FixScale: false }
        HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleRight }
    }
    below: [
        Viewfinder { id: view; name: "View"; active: false },
        CameraPlate {
            id: close
            name: "Close"
            anchorMin: "0,0"; anchorMax: "0,0"; pivot: "0,0"
            Hippo { width: 52; height: 52; posX: 12; posY: 38; global_FixScale: false }
            path: "_svg/x-lg"
        }
    ]
}
