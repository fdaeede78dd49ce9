import QtQuick
import Caretaker

// The viewer's panel with the details of a component. It needs a KitCanvas, which defines the unit of its
// sizes.
Node {
    name: "DetailPanel"
    anchorMin: "0,0"; anchorMax: "1,1"
    DetailPanelHelper { spinner: spinner }

    KitPanel {
        panel.ui_id: "detail-panel"; panel.hidden: true

        Node {
            id: spinner
            name: "Spinner"
            raycastTarget: false
            sizeDelta: "56,56"
            CanvasGroup { alpha: 0; blocksRaycasts: false }
            Picture { path: "_svg/arrow-repeat"; color: Theme.secondaryLight }
        }
    }
}
