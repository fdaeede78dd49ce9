/*
 * Fills an icon and its name and keeps at most one click listener.
 */
#include "ui/widgets/buttons/UIToolButton.h"

#include "ui/scaling/Fill.h"

UIToolButton *UIToolButton::Load(const Arguments &arguments)
{
    auto *button = UIBase::Load<UIToolButton>();
    Fill::icon(button->IMG, arguments.SP);
    Fill::text(button->TXT, arguments.Text);
    button->OnClickAddListener(arguments.OnClick);
    return button;
}

void UIToolButton::OnClickAddListener(const std::function<void()> &OnClick)
{
    // Clearing comes first, so an empty OnClick leaves the button without a listener.
    BTN()->onClick.clear();
    if (OnClick)
        BTN()->onClick.add(OnClick);
}
