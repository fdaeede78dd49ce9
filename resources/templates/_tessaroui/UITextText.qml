import Caretaker

LabelAndValue {
    UITextText {}
}
