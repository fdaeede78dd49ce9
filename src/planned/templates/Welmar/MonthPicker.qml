import QtQuick
import Caretaker

CalendarFrame {
    id: frame
    name: "MonthPicker"
    gridTop: 106; cellsDown: 3; cellsAcross: 4; cellWidth: 73; cellHeight: 56
    MonthPicker { plate: frame.plate; head: frame.head; shown: frame.shown; left: frame.previous; right: frame.next; cells: frame.cells; cancel: frame.cancel }
}
