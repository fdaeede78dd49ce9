import QtQuick
import Caretaker
import "../_tessaroui"

Node {
    name: "Filter"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    FadeOnStart { duration: 0.2 }
    Sheet { body: safe; room: room } // keeps the widgets above the on-screen keyboard
    UIFilter { content: content; left: cancel; right: done }
    Rectangle { color: Theme.scrim }

    Node {
        id: safe
        name: "Safe"
        SafeArea {}

        Node {
            id: room
            name: "Room"
            anchorMin: "0,0"; anchorMax: "1,1"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; childAlignment: VerticalLayoutGroup.LowerCenter }

            Node {
                name: "Strip"
                VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                Spider { paddingTop: 14 }
                Outline { radius: 14 }
                // Extends beyond the lower edge of the screen, so that only the upper corners are round.
                Rectangle { anchors { fill: parent; bottomMargin: -parent.width } }

                // The widgets can be scrolled if they don't fit on the screen.
                Node {
                    name: "View"
                    LayoutElement { minHeight: 0 }
                    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
                    ScrollView { content: content }
                    Item {}

                    Node {
                        id: content
                        name: "Content"
                        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                        VerticalLayoutGroup { controlWidth: true; expandWidth: true }
                        ContentSizeFitter { fitHeight: true }
                    }
                }
                Node {
                    name: "Buttons"
                    LayoutElement_Multiresolution { m_MinHeightFIX: 52; _m_MinHeightFIX: true }

                    SheetButton {
                        id: cancel
                        name: "Cancel"
                        anchorMin: "0,0"; anchorMax: "0.5,1"
                        text: "[[取消]]"
                    }
                    SheetButton {
                        id: done
                        name: "Done"
                        anchorMin: "0.5,0"; anchorMax: "1,1"
                        text: "[[確定]]"; textColor: "white"; color: Theme.primary
                    }
                    Node {
                        name: "Line"
                        raycastTarget: false
                        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                        Hippo { height: 1 }
                        Rectangle { color: Theme.gridLine }
                    }
                }
            }
        }
    }
}
