import QtQuick
import Caretaker

KitTickRow {
    id: row
    Ui_toggle_field { icon: row.icon; head: row.head; check: row.check }
}
