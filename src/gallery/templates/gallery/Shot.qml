import QtQuick
import Caretaker

Node {
    AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
    Picture { anchors.fill: parent }
}
