import QtQuick.Dialogs
import Caretaker

Node {
    name: "PhotoLibrary"
    FileDialog { objectName: "Dialog" }
}
