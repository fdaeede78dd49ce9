/*
 * Forwards clicks on the node's button, if it has one, to OnClick.
 */
#include "ui/widgets/UIClickable.h"

void UIClickable::onCreate()
{
    m_button = node()->component<Button>();
    if (m_button)
        m_button->onClick.add([this] { OnPointerClick(); });
}

void UIClickable::OnPointerClick()
{
    if (OnClick)
        OnClick();
}
