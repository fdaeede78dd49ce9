import QtQuick
import Caretaker

// The line that marks the selected tab of UIMain's toolbar.
Node {
    name: "Highlight"
    LayoutElement { ignoreLayout: true }
    raycastTarget: false
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    Hippo { left: 12; right: 12; height: 3; global_FixScale: false }
    Rectangle { color: Theme.secondary }
}
