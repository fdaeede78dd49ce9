#include "planned/ui/UISlider.h"

#include "core/tools/Debug2.h"
#include "platform/input/Slider.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/PointerHandlerCtrl.h"
#include "ui/helpers/SliderFill.h"
#include "ui/notifications/UIUtility.h"

UISlider *UISlider::Load(float Min, float Max, float Value, const std::function<void(float)> &OnChanged,
                         std::optional<QColor> Color_FillBar, std::optional<QColor> Color_Circle)
{
    if (!(Min < Max && Min <= Value && Value <= Max)) {
        Debug2::LogError("UISlider: 無效!!!");
        return nullptr;
    }
    auto *slider = UIUtility::Load<UISlider>();
    slider->setRange(Min, Max);
    slider->Set_g_Value(Value);
    slider->m_OnChanged = OnChanged;
    if (Color_FillBar)
        Graphics::setColor(slider->m_fill, *Color_FillBar);
    if (Color_Circle)
        Graphics::setColor(slider->m_circle, *Color_Circle);
    return slider;
}

void UISlider::onCreate()
{
    auto *touch = m_knob->component<PointerHandlerCtrl>();
    const auto color = std::make_shared<QColor>();
    touch->OnPointerDownACT = [this, color](const PointerEvent &) {
        *color = Graphics::color(m_circle);
        Graphics::setColor(m_circle, QColor::fromRgbF(color->redF() * 0.75f, color->greenF() * 0.75f,
                                                      color->blueF() * 0.75f, color->alphaF()));
    };
    touch->OnPointerUpACT = [this, color](const PointerEvent &) { Graphics::setColor(m_circle, *color); };
    touch->OnDragACT = [this](const PointerEvent &event) { follow(event.delta.x()); };
}

void UISlider::follow(double way)
{
    const double track = std::max(slider()->node()->width(), 1.0);
    Set_g_Value(float(slider()->value() + way / track * double(g_Max() - g_Min())));
}

Slider *UISlider::slider() const { return m_knob->componentAbove<Slider>(); }

float UISlider::g_Min() const { return float(slider()->minValue()); }
void UISlider::Set_g_Min(float min) { setRange(min, g_Max()); }

float UISlider::g_Max() const { return float(slider()->maxValue()); }
void UISlider::Set_g_Max(float max) { setRange(g_Min(), max); }

float UISlider::g_Value() const { return float(slider()->value()); }

void UISlider::setRange(float min, float max)
{
    const auto write = [](float number) { return QString::number(double(number), 'g', 7); };
    Graphics::setText(s_MinTXT, write(min));
    Graphics::setText(s_MaxTXT, write(max));
    slider()->setRange(double(min), double(max));
    fillFrom(m_fill, 0, m_knob->anchorMin().x());
}

void UISlider::Set_g_Value(float value)
{
    slider()->showValue(double(value));
    fillFrom(m_fill, 0, m_knob->anchorMin().x());
    if (m_OnChanged)
        m_OnChanged(g_Value());
}

void UISlider::Refresh() { start(tellLater(this)); }

Task UISlider::tellLater(Ref<UISlider> slider)
{
    co_await seconds(0.1);
    slider->Set_g_Value(slider->g_Value());
}
