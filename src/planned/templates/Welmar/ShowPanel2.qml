import QtQuick
import Caretaker

PictureFrame {
    id: frame
    name: "ShowPanel2"
    ShowPanel2 { close: frame.close; target: frame.target; loading: frame.loading; text: frame.caption }
}
