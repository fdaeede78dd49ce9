#include "widgets/buttons/UIBottomButton.h"

#include "input/CanvasGroup.h"
#include "scaling/Hippo.h"
#include "tree/Picture.h"
#include "widgets/Fill.h"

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
