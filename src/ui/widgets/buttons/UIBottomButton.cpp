#include "ui/widgets/buttons/UIBottomButton.h"

#include "platform/graphics/Picture.h"
#include "platform/input/CanvasGroup.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

UIBottomButton *UIBottomButton::Load(const Arguments &arguments)
{
    auto *button = UIBase::Load<UIBottomButton>();
    button->SetSprite(arguments.Sprite);
    button->SetText(arguments.Text);
    if (arguments.OnClick)
        button->BTN()->onClick.add(arguments.OnClick);
    if (arguments.WidthPT)
        button->node()->component<Hippo>()->Set({.Width = arguments.WidthPT});
    button->SetRedDot(arguments.RedDot);
    return button;
}

QString UIBottomButton::Text() const { return Graphics::text(TXT); }
void UIBottomButton::SetText(const QString &text) { Graphics::setText(TXT, text); }

Sprite UIBottomButton::Sprite() const { return Graphics::picture(IMG)->sprite(); }
void UIBottomButton::SetSprite(const ::Sprite &sprite) { Fill::icon(IMG, sprite); }

bool UIBottomButton::RedDot() const { return m_redDot->component<CanvasGroup>()->alpha() > 0; }
void UIBottomButton::SetRedDot(bool show) { m_redDot->component<CanvasGroup>()->setAlpha(show); }
