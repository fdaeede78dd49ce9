import Caretaker

KitLoopPage {
    id: page
    Ui_loop_page_ui_item_lable_mode { viewPort: page.viewPort }
}
