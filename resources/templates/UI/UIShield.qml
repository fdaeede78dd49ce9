import QtQuick
import Caretaker

Node {
    name: "Shield"
    Canvas {}
    CanvasGroup {}
    UIShield {}
    Item {}
}
