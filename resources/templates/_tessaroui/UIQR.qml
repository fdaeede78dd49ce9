import QtQuick
import Caretaker

// A QR code on a white card. The card also provides the white margin that scanners need.
Node {
    readonly property bool beside: parts.needed // the button stands beside the code
    name: "QR"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    SideBySide { id: parts; height: 500; global_FixScale: false }
    UIQR { close: close; picture: code }
    Rectangle { color: Theme.scrim }

    Node {
        name: "Room"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 24; right: 24; top: beside ? 24 : 52; bottom: beside ? 24 : 96; global_FixScale: false }

        Node {
            name: "Card"
            AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent; aspectRatio: beside ? 1.6 : 0.82 }
            Outline { radius: 14 }
            Shadow { drop: 10; blur: 36; strength: 0.34 }
            Rectangle {}

            Node {
                name: "Margin"
                anchorMin: Qt.point(beside ? 0.08 : 0.13, 0); anchorMax: Qt.point(beside ? 0.545 : 0.87, 1)
                Hippo { bottom: beside ? 0 : 60 }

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
                anchorMin: Qt.point(beside ? 0.625 : 0, 0); anchorMax: "1,0"; pivot: "0.5,0"
                Hippo { left: beside ? 0 : 16; right: 16; height: 48; posY: beside ? 16 : 12 }
                Outline { radius: 6 }
                text: "[[關閉]]"; textColor: "white"; color: Theme.primary
            }
        }
    }
}
