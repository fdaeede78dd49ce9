import Caretaker

// Of a row: as wide as the other labels of its page. Large letters need the room that short ones leave.
LayoutElement_Multiresolution { cell: LayoutElement.Label; preferredWidth: 0; m_MinWidthFIX: 92; _m_MinWidthFIX: true; fixScale: true; percentPerInch: 12; global_FixScale: false }
