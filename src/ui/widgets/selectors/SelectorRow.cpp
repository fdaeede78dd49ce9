/*
 * Sets the box of a checklist row if it is shown, and connects its buttons to the current item.
 */
#include "ui/widgets/selectors/SelectorRow.h"

void SelectorRow::SetSelectAll(bool on)
{
    if (Check->node()->active())
        Check->setOn(on);
}

void SelectorRow::listen(Button *button, const std::function<void()> &OnClick)
{
    // Rows are reused, so the previous item's callback must go first.
    button->onClick.clear();
    if (OnClick)
        button->onClick.add(OnClick);
    button->node()->setActive(bool(OnClick));
}
