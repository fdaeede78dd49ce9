import Caretaker

KitPhoto {
    Ui_image_view_draw {}
    KitButton { name: "DeleteBTN"; anchorMin: "1,1"; anchorMax: "1,1"; pivot: "1,1"; picture: "_svg/New_Trash"; iconSize: 28; ground: Qt.alpha(Theme.primaryDark, 0.7) }
    KitButton { name: "DrawBTN"; anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"; picture: "_svg/New_Edit"; iconSize: 28; ground: Qt.alpha(Theme.primaryDark, 0.7) }
}
