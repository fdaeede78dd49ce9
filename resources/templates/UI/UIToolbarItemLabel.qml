import QtQuick
import Caretaker
import "../_tessaroui"

TabContent {
    on: tab.isOn
    color: tab.isOn ? "white" : "#A9BBC6"
    Spider { paddingLeft: 3; paddingRight: 3; paddingTop: 3; global_FixScale: false } // below the marker
    LayoutElement { preferredWidth: 0 }
    Button { pressTint: "#24FFFFFF" }
    WelmarUIToolbarItemLabel { id: tab }
    Item { anchors.fill: parent }
}
