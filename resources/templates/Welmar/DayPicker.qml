import QtQuick
import Caretaker

CalendarFrame {
    id: frame
    name: "DayPicker"
    gridTop: 126; cellsDown: 6; cellsAcross: 7; cellWidth: 42; cellHeight: 44
    DayPicker { plate: frame.plate; head: frame.head; shown: frame.shown; left: frame.previous; right: frame.next; cells: frame.cells; cancel: frame.cancel }

    component Weekday: Node {
        property alias text: label.text
        Translator {}
        Dinosaur { fontSize: 13 }
        Label { id: label; horizontalAlignment: Text.AlignHCenter; color: Theme.quietOnDark }
    }

    between: Node {
        name: "Weekdays"
        anchorMin: "0.5,1"; anchorMax: "0.5,1"; pivot: "0.5,1"
        Hippo { width: 294; height: 24; posX: frame.shift; posY: frame.lift - 100 }
        GridLayoutGroup {}
        Pig { cellSizeX: 42; cellSizeY: 24 }

        Weekday { text: "[[週一]]" }
        Weekday { text: "[[週二]]" }
        Weekday { text: "[[週三]]" }
        Weekday { text: "[[週四]]" }
        Weekday { text: "[[週五]]" }
        Weekday { text: "[[週六]]" }
        Weekday { text: "[[週日]]" }
    }
}
