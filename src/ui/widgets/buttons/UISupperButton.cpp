/*
 * Builds an icon button that becomes the last child of its parent whenever its visibility is set.
 */
#include "ui/widgets/buttons/UISupperButton.h"

#include "platform/input/Button.h"
#include "ui/scaling/Fill.h"

UISupperButton *UISupperButton::Load(const Sprite &Sprite, const std::function<void()> &OnClick)
{
    auto *button = UIBase::Load<UISupperButton>();
    Fill::icon(button->IMG, Sprite);
    if (OnClick)
        button->node()->component<Button>()->onClick.add(OnClick);
    return button;
}

void UISupperButton::SetIsVisible(bool visible)
{
    UIBase::SetIsVisible(visible);
    // The last index is one less than the count, so 3 among 4 children. Without a parent there is
    // nothing to reorder.
    if (const Node *parent = node()->parentNode())
        node()->setSiblingIndex(int(parent->children().size()) - 1);
}
