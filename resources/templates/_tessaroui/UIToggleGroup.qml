import QtQuick
import Caretaker

Node {
    ToggleGroup {}
    UIToggleGroup {}
}
