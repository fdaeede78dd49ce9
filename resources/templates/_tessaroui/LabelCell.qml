import Caretaker

// The layout element for the label of a row. TableLayoutGroup gives all labels of a page the same width,
// which only exceeds the minimum below if the texts need it.
LayoutElement_Multiresolution { cell: LayoutElement.Label; preferredWidth: 0; m_MinWidthFIX: 92; _m_MinWidthFIX: true; fixScale: true; percentPerInch: 12; global_FixScale: false }
