import Caretaker

// The value is at the right end, and has priority over the label when widths are assigned.
LabelAndValue {
    UITextTextXL {}
    labelCell { cell: LayoutElement.Value; keepsWords: true; flexibleWidth: 1; global_FixScale: true }
    valueCell { preferredWidth: -1; flexibleWidth: 0; keepsWords: true }
}
