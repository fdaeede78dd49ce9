import Caretaker

KitLoopPage {
    id: page
    Ui_msg_page { viewPort: page.viewPort }
}
