import QtQuick
import Caretaker

// A button at the lower edge of a sheet or card, such as "[[取消]]" or "[[確定]]". A tap also closes the sheet.
Node {
    property alias text: label.text
    property alias textColor: label.color
    property alias color: plate.color
    property alias interactable: button.interactable
    Button { id: button }
    Translator {}
    Dinosaur { maxSize: 17 }
    Rectangle { id: plate }
    Label { id: label; horizontalAlignment: Text.AlignHCenter; fontSizeMode: Text.Fit; font.bold: true; color: Theme.primaryText }
    Binding { target: plate; property: "color"; value: Theme.disabledPlate; when: !button.interactable }
    Binding { target: label; property: "color"; value: Theme.disabled; when: !button.interactable }
}
