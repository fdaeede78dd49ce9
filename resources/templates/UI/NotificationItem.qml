import Caretaker

// A message that stays until the user responds.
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
            fading: card.opacity < 1
            Button { plate: message.plate }
        }
    }
}
