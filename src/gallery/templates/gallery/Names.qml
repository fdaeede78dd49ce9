import QtQuick
import Caretaker

Node {
    name: "Names"
    GridLayoutGroup { columns: 3 }
    Pig { cellSizeX: 125; cellSizeY: 28; global_FixScale: false }
    ContentSizeFitter { fitHeight: true }
}
