import QtQuick
import Caretaker

// The indicator for pull to refresh. It is hidden above the page until the user pulls the page down.
Node {
    name: "Hourglass"
    raycastTarget: false
    anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,0"
    Hippo { width: 44; height: 44; _posY: false; fixScale: true }
    CanvasGroup { alpha: 0; blocksRaycasts: false }
    UIHourglass { circle: circle; sandUp: up; sandDown: down }

    component Sand: Node {
        id: sand
        clip: true
        Picture { y: -sand.y; width: body.width; height: body.height; path: "_tessaroui/sand"; color: Theme.secondary }
    }
    Node {
        name: "Circle"
        Hippo { width: 36; height: 36; fixScale: true }
        Outline { radius: 18 }
        Rectangle { color: "white" }
        PolylineView { id: circle }
    }
    Node {
        id: body
        name: "Body"
        Hippo { width: 18; height: 18; fixScale: true }

        Sand { id: up; name: "SandUp" }
        Sand { id: down; name: "SandDown" }
        Node {
            name: "Glass"
            anchorMin: "0,0"; anchorMax: "1,1"
            Picture { path: "_svg/New_fa_hourglass-half-solid"; color: Theme.primary }
        }
    }
}
