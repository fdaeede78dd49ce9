import QtQuick
import Caretaker

// The button at the lower edge of a sheet, above the end of its content.
Node {
    property alias done: done
    name: "Foot"
    anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
    Hippo { height: 68 }
    Shadow { drop: -4; blur: 10; strength: 0.1 }
    Rectangle {}

    SheetButton {
        id: done
        name: "Done"
        anchorMin: "0,0"; anchorMax: "1,1"
        Hippo { left: 16; right: 16; top: 8; bottom: 12 }
        Outline { radius: 6 }
        text: "[[完成]]"; textColor: "white"; color: Theme.primary
    }
}
