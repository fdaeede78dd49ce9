import Caretaker

// A notification that stays until the user closes it. The cards form a stack with the newest one in front.
Node {
    id: card
    name: "Card"
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    LayoutElement { ignoreLayout: true }
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; childAlignment: HorizontalLayoutGroup.UpperCenter }
    ContentSizeFitter { fitHeight: true }
    CanvasGroup {}
    NotificationItem {}

    Node {
        name: "Content"
        HorizontalLayoutGroup { controlWidth: true; controlHeight: true }

        Banner {
            id: message
            name: "NotifyBTN"
            mostLines: 8
            fading: card.opacity < 1
            Button { pressTint: Theme.pressedOnDark; plate: message.plate }
        }
    }
}
