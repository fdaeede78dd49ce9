import QtQuick
import Caretaker

Node {
    name: "Names"
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    GridLayoutGroup { columns: 3 }
    Pig { cellSizeX: 125; cellSizeY: 28; global_FixScale: false }
    ContentSizeFitter { fitHeight: true }
}
