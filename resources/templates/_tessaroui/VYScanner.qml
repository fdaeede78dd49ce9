import QtQuick
import Caretaker

SheetFrame {
    name: "Scanner"
    title: "[[Scan]]"
    headMargin: 88
    usableWhileRising: true
    VYScanner { scanner: view.scanner; cancel: close; buttonGroup: buttons }

    head: [
        HeadButton { id: close; name: "Close"; path: "_svg/x-lg" },
        Node {
            id: buttons
            name: "Buttons"
            anchorMin: "1,0"; anchorMax: "1,1"; pivot: "1,0.5"
            Hippo { width: 88; posX: -2; global_FixScale: false }
            HorizontalLayoutGroup { childAlignment: HorizontalLayoutGroup.MiddleRight }
        }
    ]
    below: Viewfinder { id: view; name: "View"; active: false }
}
