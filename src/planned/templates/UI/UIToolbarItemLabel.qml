import QtQuick
import Caretaker
import "../_tessaroui"

TabContent {
    on: tab.isOn
    color: tab.isOn ? "white" : Theme.quietOnDark
    // Leaves room for the line that marks the selected tab.
    Spider { paddingLeft: 3; paddingRight: 3; paddingTop: 3; global_FixScale: false }
    LayoutElement { preferredWidth: 0 }
    Button { pressTint: Theme.pressedOnDark }
    WelmarUIToolbarItemLabel { id: tab }
    Item {}
}
