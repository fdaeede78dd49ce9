import QtQuick
import Caretaker

KitButton {
    ground: Qt.alpha(Theme.primaryDark, 0.9)
    Ui_little_button {}
}
