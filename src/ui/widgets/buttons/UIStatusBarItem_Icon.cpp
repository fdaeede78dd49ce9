/*
 * Builds an icon button for a header and passes its taps to OnClick, along with the button itself.
 * The sprite and the red dot can be changed later through their setters.
 */
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

#include "platform/graphics/Picture.h"
#include "ui/scaling/Fill.h"

UIStatusBarItem_Icon *UIStatusBarItem_Icon::Load(const Arguments &arguments)
{
    auto *item = UIBase::Load<UIStatusBarItem_Icon>();
    Fill::icon(item->m_icon, arguments.Sprite, arguments.Color);
    item->OnClick = arguments.OnClick;
    item->SetIsActive(arguments.IsActive);
    item->SetInteractable(arguments.Interactable);
    item->SetIsVisible(arguments.IsVisible);
    item->SetRedDot(arguments.RedDot);
    return item;
}

void UIStatusBarItem_Icon::onCreate()
{
    // Looks up OnClick at each tap, so it may be replaced or emptied at any time without a new
    // listener.
    BTN()->onClick.add([this] {
        if (OnClick)
            OnClick(this);
    });
}

Sprite UIStatusBarItem_Icon::Sprite() const { return Graphics::picture(m_icon)->sprite(); }
void UIStatusBarItem_Icon::SetSprite(const ::Sprite &sprite) { Fill::icon(m_icon, sprite); }

bool UIStatusBarItem_Icon::RedDot() const { return m_redDot->component<CanvasGroup>()->alpha() > 0; }
// Changes only the alpha, 1 or 0, so the dot's node stays as active as it was.
void UIStatusBarItem_Icon::SetRedDot(bool show) { m_redDot->component<CanvasGroup>()->setAlpha(show); }
