import QtQuick
import Caretaker

MenuRow {
    Button { id: button }
    UIItemImage { picture: picture }

    Node {
        id: picture
        name: "RawImage"
        raycastTarget: false
        AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
        Picture {}
    }
}
