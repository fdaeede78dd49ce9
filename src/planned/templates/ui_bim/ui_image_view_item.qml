import Caretaker

KitPhoto {
    Ui_image_view_item {}
    KitButton { name: "EyeBTN"; anchorMin: "1,0"; anchorMax: "1,0"; pivot: "1,0"; picture: "_svg/ICON_eye_on"; ground: Qt.alpha(Theme.primaryDark, 0.7) }
}
