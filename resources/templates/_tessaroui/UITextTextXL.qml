import Caretaker

LabelAndValue {
    UITextTextXL {}
}
