import QtQuick
import Caretaker

KitTickRow {
    id: row
    Ui_toggle_check { icon: row.icon; head: row.head; check: row.check }
}
