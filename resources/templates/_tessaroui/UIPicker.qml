import QtQuick
import Caretaker
import "Field"

Node {
    name: "Picker"
    Canvas {}
    CanvasHelper {}
    CanvasGroup {}
    UIPicker {
        backdrop: backdrop; container: container; box: box
        searchBox: searchBox; wheel: wheel; cancel: cancel; done: done
    }

    Node {
        id: backdrop
        name: "Backdrop"
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Button { pressTint: "transparent" }
        Rectangle { color: Theme.scrim }
    }
    Node {
        id: container
        name: "Container"
        anchorMin: "0,0"; anchorMax: "1,1"

        Node {
            id: box
            name: "Box"
            clip: true
            anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"
            VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
            Outline { radius: 14 }
            // The background extends beyond the lower edge, so that only the upper corners are round.
            Rectangle { anchors { fill: parent; bottomMargin: -radius } }

            Node {
                id: searchBox
                name: "SearchBox"
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                Cat { paddingLeft: 16; paddingRight: 16; paddingTop: 14; paddingBottom: 6 }

                Keyword { wholeRow: false; hint: "[[輸入關鍵字]]" }
            }
            Node {
                id: wheel
                name: "Wheel"
                LayoutElement_Multiresolution { m_PreferredHeightFIX: 322; _m_PreferredHeightFIX: true; minHeight: 0; flexibleHeight: 1 }
                ScrollView { content: content; restSpeed: 180 }
                Wheel { id: entries; rowHeight: 46 }
                Item {}

                Node {
                    name: "Band"
                    active: !entries.empty
                    raycastTarget: false
                    anchorMin: "0,0.5"; anchorMax: "1,0.5"
                    Hippo { left: 16; right: 16; height: 46 }
                    Outline { radius: 6 }
                    Rectangle { color: Theme.primaryLight }
                }
                Node {
                    name: "NoData"
                    active: entries.empty
                    raycastTarget: false
                    anchorMin: "0,0"; anchorMax: "1,1"
                    Dinosaur { fontSize: 15 }
                    Translator {}
                    Label { horizontalAlignment: Text.AlignHCenter; text: "[[無資料]]"; color: Theme.secondaryText }
                }
                Node {
                    id: content
                    name: "Content"
                    raycastTarget: false
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                }
            }
            Node {
                name: "Buttons"
                LayoutElement_Multiresolution { m_MinHeightFIX: 46; _m_MinHeightFIX: true }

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
                    interactable: !entries.empty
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
