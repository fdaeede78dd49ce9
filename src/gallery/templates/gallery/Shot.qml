import QtQuick
import Caretaker

Node {
    AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
    Picture {}
}
