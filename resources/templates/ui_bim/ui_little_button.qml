import QtQuick
import Caretaker

KitButton {
    ground: "#E60C2B3D"
    Ui_little_button {}
}
