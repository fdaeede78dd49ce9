import Caretaker

// A row with a label, and a value at the right end. The value has priority when widths are assigned.
LabelAndValue {
    UITextTextXL {}
    labelCell { cell: LayoutElement.Value; keepsWords: true; flexibleWidth: 1; global_FixScale: true }
    valueCell { preferredWidth: -1; flexibleWidth: 0; keepsWords: true }
}
