import Caretaker

KitButton {
    Ui_icon_base {}
}
