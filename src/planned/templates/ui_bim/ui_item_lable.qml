import Caretaker

KitRow {
    id: row
    Ui_item_lable { icon: row.icon }
}
