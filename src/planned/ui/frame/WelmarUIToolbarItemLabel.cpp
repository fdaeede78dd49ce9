#include "planned/ui/frame/WelmarUIToolbarItemLabel.h"

#include "platform/input/Button.h"
#include "ui/scaling/Fill.h"

using Welmar::UI::UIToolbarItemLabel;

void UIToolbarItemLabel::onStart()
{
    node()->component<Button>()->onClick.add([this] { SetIsOn(!IsOn()); });
}

void UIToolbarItemLabel::SetNormalSP(const Sprite &icon)
{
    m_normal = icon;
    Fill::icon(node()->child("Icon"), icon);
}

void UIToolbarItemLabel::paint(bool on)
{
    Fill::icon(node()->child("Icon"), on && HighlightSP ? HighlightSP : m_normal);
    emit isOnChanged();
}
