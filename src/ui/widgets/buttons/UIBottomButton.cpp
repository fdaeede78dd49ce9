/*
 * Builds a button whose width follows its text. SetText and a change of orientation both lead to
 * fit, which measures the label and passes a width in points to Hippo.
 */
#include "ui/widgets/buttons/UIBottomButton.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/input/CanvasGroup.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

#include <QFontMetricsF>

UIBottomButton *UIBottomButton::Load(const Arguments &arguments)
{
    auto *button = UIBase::Load<UIBottomButton>();
    button->SetSprite(arguments.Sprite);
    // Must come before SetText, whose call of fit reads the least width.
    button->m_least = arguments.WidthPT.value_or(button->m_least);
    button->SetText(arguments.Text);
    if (arguments.OnClick)
        button->BTN()->onClick.add(arguments.OnClick);
    button->SetRedDot(arguments.RedDot);
    return button;
}

QString UIBottomButton::Text() const { return Graphics::text(TXT); }

void UIBottomButton::SetText(const QString &text)
{
    Graphics::setText(TXT, text);
    fit();
}

void UIBottomButton::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { fit(); });
}

// For example, with 2 pixels per point and a screen of 750 pixels, the limit is 375 * 0.4 = 150
// points. A text of 160 pixels wants 80 + 43 = 123 points and gets them; one of 300 pixels wants
// 193 and gets 150. The least width wins over the limit.
void UIBottomButton::fit()
{
    // The button grows with its text up to a part of the screen's width. Longer texts shrink.
    constexpr float iconAndMargins = 43, most = 0.4f;
    const float point = Extensions::ToPixel(1.f);
    const float letters = float(QFontMetricsF(Graphics::label(TXT)->font()).horizontalAdvance(Text()));
    const float wanted = std::min(letters / point + iconAndMargins, IOSDevices::WidthPX() / point * most);
    node()->component<Hippo>()->Set({.Width = std::max(wanted, m_least)});
}

Sprite UIBottomButton::Sprite() const { return Graphics::picture(IMG)->sprite(); }
void UIBottomButton::SetSprite(const ::Sprite &sprite) { Fill::icon(IMG, sprite); }

bool UIBottomButton::RedDot() const { return m_redDot->component<CanvasGroup>()->alpha() > 0; }
// The dot is hidden by an alpha of 0 and shown by 1, which RedDot reads back.
void UIBottomButton::SetRedDot(bool show) { m_redDot->component<CanvasGroup>()->setAlpha(show); }
