import QtQuick
import Caretaker

Node {
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
    ToggleGroup {}
    UISortBy {}
    Rectangle { color: Theme.well }
}
