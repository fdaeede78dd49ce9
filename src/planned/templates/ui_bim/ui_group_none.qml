import Caretaker

KitBlock {
    id: block
    Ui_group_none { viewPort: block.viewPort }
}
