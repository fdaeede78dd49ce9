import QtQuick
import Caretaker

Node {
    name: "Spinner"
    raycastTarget: false
    anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,0"
    Hippo { width: 93; height: 93; global_FixScale: false }
    CanvasGroup { alpha: 0; blocksRaycasts: false }

    Node {
        raycastTarget: false
        Hippo { width: 32; height: 32; global_FixScale: false }
        Picture { path: "_svg/arrow-repeat"; color: Theme.primary }
    }
}
