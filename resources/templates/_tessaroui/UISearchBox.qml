import QtQuick
import Caretaker
import "Field"

Node {
    HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
    Cat { paddingLeft: 30; paddingRight: 30; paddingTop: 12; paddingBottom: 4; fixScale: true; global_FixScale: false }
    ContentSizeFitter { fitHeight: true }
    UISearchBox { placeholder: keyword.hintNode }

    Keyword { id: keyword }
}
