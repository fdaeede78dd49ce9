import Caretaker
import "../viewer"

Node {
    anchorMin: "0,0"; anchorMax: "1,1"
    clip: true

    Dial { id: dial; carousel.floorSign: floorSign.text }
    FloorSign { id: floorSign; sign.carousel: dial.carousel }
}
