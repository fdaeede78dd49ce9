/*
 * Converts an eye height to a slider value and back. Changes by the user only go out through
 * OnHeight; number, fill and badge change in Follow, which has to be called with the new height.
 */
#include "viewer/controls/ViewPosHeightPanel.h"

#include "platform/tree/Graphics.h"
#include "ui/helpers/SliderFill.h"
#include "viewer/controls/Faded.h"

double ViewPosHeightPanel::valueOf(float Height)
{
    // The scale is reversed: 3 m is 0, 1.5 m is 0.5 and 0 m is 1. Heights beyond that stay at the
    // ends.
    return std::clamp((Max_ViewHeight - Height) / (Max_ViewHeight - Min_ViewHeight), 0.f, 1.f);
}

QString ViewPosHeightPanel::DifferenceOf(float Height)
{
    const double difference = std::round((Height - DefauleViewHeight) * 10) / 10;
    // 1.73 m gives "+0.2". For 1.48 m the rounding gives a negative zero, which the added 0.0
    // makes a plain one, so that no minus sign appears.
    const QString text = QString::number(difference + 0.0, 'f', 1);
    return difference > 0 ? '+' + text : text;
}

void ViewPosHeightPanel::onCreate()
{
    m_slider->onValueChanged.add([this](double value) {
        if (OnHeight)
            OnHeight(float(Max_ViewHeight - value * (Max_ViewHeight - Min_ViewHeight)));
    });
    for (Button *button : {m_reset, m_badge}) {
        button->onClick.add([this] {
            if (OnHeight)
                OnHeight(DefauleViewHeight);
        });
    }
    Follow(DefauleViewHeight);
}

void ViewPosHeightPanel::Follow(float Height)
{
    m_slider->showValue(valueOf(Height));
    fillFrom(m_fill, valueOf(DefauleViewHeight), m_slider->value());
    Graphics::setText(ScalePercentTXT, QString::number(double(Height), 'f', 2));
    Graphics::setText(m_badgeText, DifferenceOf(Height));
    // From about this difference on, the rounded text is no longer 0.0, so the badge doesn't
    // appear with a zero.
    showFaded(m_badge->node(), std::abs(Height - DefauleViewHeight) >= 0.05f);
}
