import Caretaker

LabelAndValue {
    valueFirst: true
    UITextTextXL {}
}
