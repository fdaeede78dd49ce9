import Caretaker

KitLoopPage {
    id: page
    Ui_loop_page_ui_item_lable { viewPort: page.viewPort }
}
