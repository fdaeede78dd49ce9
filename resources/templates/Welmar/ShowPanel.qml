import QtQuick
import Caretaker

PictureFrame {
    id: frame
    name: "ShowPanel"
    ShowPanel { close: frame.close; target: frame.target; loading: frame.loading; failed: failed; text: frame.caption }

    Node {
        id: failed
        name: "Failed"
        active: false
        raycastTarget: false
        Hippo { width: 64; height: 64; global_FixScale: false }
        Picture { path: "_svg/New_Noimage"; color: Theme.quietOnDark }
    }
}
