import Caretaker

// The value stands at the right end, and gets its room before the label.
LabelAndValue {
    UITextTextXL {}
    labelCell { cell: LayoutElement.Value; keepsWords: true; flexibleWidth: 1; global_FixScale: true }
    valueCell { preferredWidth: -1; flexibleWidth: 0; keepsWords: true }
}
