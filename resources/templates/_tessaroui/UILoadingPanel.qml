import QtQuick
import Caretaker

Node {
    name: "LoadingPanel"
    Canvas { sortingOrder: 500 }
    UILoadingPanel { textInfoTXT: status; percentInfoTXT: percent; fillBar: fill; close: close; screen: screen }
    Button { id: screen; interactable: false; pressTint: "transparent" }
    Rectangle { color: Theme.primaryDark }

    // The status text is about a quarter of the screen height below the top. It grows upwards, so that a
    // second line doesn't cover the progress bar, and has smaller letters if it would leave the screen.
    Node {
        id: status
        name: "Status"
        anchorMin: "0,0.75"; anchorMax: "1,1"
        Hippo { left: 28; right: 28; top: 24; bottom: -24 }
        Dinosaur { maxSize: 17 }
        Label {
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignBottom
            wrapMode: Text.Wrap
            fontSizeMode: Text.VerticalFit
            font.bold: true
            color: "white"
        }
    }
    Node {
        name: "Pipe"
        anchorMin: "0,0.75"; anchorMax: "1,0.75"; pivot: "0.5,1"
        Hippo { left: 32; right: 32; height: 24; posY: -64 }

        Node {
            name: "Pump"
            anchorMin: "0,0.5"; anchorMax: "0,0.5"; pivot: "0,0.5"
            Hippo { width: 29; height: 18 }
            Picture { path: "_tessaroui/pump" }
        }
        Node {
            id: track
            name: "Track"
            anchorMin: "0,0.5"; anchorMax: "1,0.5"
            Hippo { left: 39; right: 34; height: 6 }
            Outline { radius: 3 }
            Rectangle { color: "#38FFFFFF" }

            Node {
                id: fill
                name: "Fill"
                anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"
                Outline { radius: 3 }
                Rectangle { color: Theme.secondary }
            }
            Node {
                id: percent
                name: "Percent"
                anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0.5,0"
                Hippo { width: 64; height: 20; posY: 4 }
                Dinosaur { fontSize: 13 }
                Label {
                    // Near 100 %, the text is shifted to the left, so that it ends with the progress bar and
                    // doesn't reach the fan.
                    x: Math.min(0, track.width - parent.x - (parent.width + implicitWidth) / 2)
                    width: parent.width
                    height: parent.height
                    horizontalAlignment: Text.AlignHCenter
                    font.bold: true
                    color: "white"
                }
            }
        }
        Node {
            name: "Fan"
            anchorMin: "1,0.5"; anchorMax: "1,0.5"; pivot: "1,0.5"
            Hippo { width: 24; height: 24 }
            Picture { path: "_svg/New_資產設備" }
        }
    }
    CloseButton { id: close; active: false }
}
