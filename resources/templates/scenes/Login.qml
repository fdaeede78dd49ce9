import QtQuick
import Caretaker

Node {
}
