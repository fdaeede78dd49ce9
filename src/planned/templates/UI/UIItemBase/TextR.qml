import QtQuick
import Caretaker

MenuText { name: "TextR"; anchorMin: "0.78,0"; insetLeft: 0; fit: Text.HorizontalFit }
