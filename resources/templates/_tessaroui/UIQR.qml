import QtQuick
import Caretaker

// A QR code on a white card. The card also provides the white margin that scanners need.
Node {
    name: "QR"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    UIQR { close: close; picture: code }
    Rectangle { color: Theme.scrim }

    Node {
        name: "Room"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 24; right: 24; top: 52; bottom: 96; global_FixScale: false }

        Node {
            name: "Card"
            AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent; aspectRatio: 0.82 }
            Outline { radius: 14 }
            Shadow { drop: 10; blur: 36; strength: 0.34 }
            Rectangle {}

            Node {
                name: "AboveClose"
                anchorMin: "0.13,0"; anchorMax: "0.87,1"
                Hippo { bottom: 60 }

                Node {
                    id: code
                    name: "Code"
                    AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
                    Picture {}
                }
            }
            SheetButton {
                id: close
                name: "Close"
                anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { left: 16; right: 16; height: 48; posY: 12 }
                Outline { radius: 6 }
                text: "[[關閉]]"; textColor: "white"; color: Theme.primary
            }
        }
    }
}
