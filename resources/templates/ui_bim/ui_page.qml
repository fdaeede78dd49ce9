import Caretaker

KitPage {
    id: page
    Ui_page { viewPort: page.viewPort }
}
