import QtQuick
import Caretaker

Node {
    UINull {}
}
