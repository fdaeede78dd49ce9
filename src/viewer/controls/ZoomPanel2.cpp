/*
 * Converts between slider value, field of view and percentage, with the default angle at the
 * middle of the slider. The halves have different scales, 48 degrees below the default and 62
 * above. The user's changes go out through OnZoom, and Follow shows the angle it is given.
 */
#include "viewer/controls/ZoomPanel2.h"

#include "platform/tree/Graphics.h"
#include "ui/helpers/SliderFill.h"

float ZoomPanel2::AngleOf(double value)
{
    const double way = std::clamp((value - 0.5) * 2, -1.0, 1.0);
    // 0.75 gives 58 + 31 = 89 degrees, 0.25 gives 58 - 24 = 34.
    return float(DefauleViewAngle +
                 way * (way > 0 ? Widest - DefauleViewAngle : DefauleViewAngle - Narrowest));
}

double ZoomPanel2::ValueOf(float FieldOfView)
{
    const double wider = FieldOfView - DefauleViewAngle;
    // The reverse of AngleOf, but without limits: 130 degrees give about 1.08.
    return 0.5 + wider / (wider > 0 ? Widest - DefauleViewAngle : DefauleViewAngle - Narrowest) / 2;
}

int ZoomPanel2::PercentOf(float FieldOfView)
{
    const double way = std::clamp((ValueOf(FieldOfView) - 0.5) * 2, -1.0, 1.0);
    // A wider view is a smaller percentage: 120 degrees are 20, 89 are 60, 58 are 100 and 10 are
    // 200. The conversion to int cuts off, so without the addition 59.99999 would become 59.
    return int(100 - way * (way > 0 ? 80 : 100) + 1e-4); // compensates for rounding errors
}

void ZoomPanel2::onCreate()
{
    m_slider->onValueChanged.add([this](double value) {
        if (OnZoom)
            OnZoom(AngleOf(value));
    });
    m_reset->onClick.add([this] {
        if (OnZoom)
            OnZoom(DefauleViewAngle);
    });
    Follow(DefauleViewAngle);
}

void ZoomPanel2::Follow(float FieldOfView)
{
    m_slider->showValue(ValueOf(FieldOfView));
    fillFrom(m_fill, 0.5, m_slider->value());
    Graphics::setText(ScalePercentTXT, QString::number(PercentOf(FieldOfView)) + '%');
}
