import Caretaker

KitPage {
    id: page
    Ui_fold_page { viewPort: page.viewPort }
}
