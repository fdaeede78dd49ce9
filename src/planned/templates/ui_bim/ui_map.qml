import QtQuick
import Caretaker

Node {
    sizeDelta: "0,310"
    LayoutElement { preferredHeight: 310 }
    CanvasGroup {}
    Ui_map { map: map; zoomIn: zoomIn; zoomOut: zoomOut }

    Node {
        name: "Container"
        clip: true
        anchorMin: "0,0"; anchorMax: "1,1"
        CanvasGroup {}
        Rectangle { color: Theme.well }

        Node {
            id: map
            name: "Map"
            raycastTarget: false
            sizeDelta: "270,270"
            Picture { path: "_svg/New_樓層"; color: Theme.secondaryText }
        }
        KitButton { id: zoomIn; name: "ZoomIn"; anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"; anchoredPosition: "-12,94"; picture: "_svg/New_plus-solid"; ground: Theme.mapButton }
        KitButton { id: zoomOut; name: "ZoomOut"; anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"; anchoredPosition: "-12,12"; picture: "_svg/New_Minus"; ground: Theme.mapButton }
    }
}
