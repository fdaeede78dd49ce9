import Caretaker

Node {
    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
    VerticalLayoutGroup { controlWidth: true; expandWidth: true }
    ContentSizeFitter { fitHeight: true }
}
