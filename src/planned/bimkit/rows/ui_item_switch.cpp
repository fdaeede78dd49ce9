/*
 * Runs a switch that slides between two ends. A tap on the track flips the state through SetIsOn
 * and then raises the event; the track's colour and the label follow when the slide is done.
 */
#include "planned/bimkit/rows/ui_item_switch.h"

#include "bimkit/kit/ui_helper.h"
#include "planned/bimkit/PressButton.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

static constexpr double Anim_time = 0.15;

void ui_item_switch::onCreate()
{
    m_track->add<PressButton>()->onClick.add([this] {
        SetIsOn(!m_isOn);
        OnValueChanged.raise(m_isOn);
    });
    showState();
}

void ui_item_switch::SetIsOn(bool on)
{
    m_isOn = on;
    // The label changes sides, so it stays empty until showState places it opposite the circle: at
    // -18 for on, where the circle is at 26.
    Text->SetText(QString());
    Tweens::move(CircleRT, {on ? 26.0 : -26.0, 0},
                 {.seconds = Anim_time, .ease = QEasingCurve::Linear, .done = [this] { showState(); }});
}

void ui_item_switch::showState()
{
    Graphics::setColor(m_track, ui_helper::ColorBox[m_isOn ? "ui_item_switch_On" : "ui_item_switch_Off"]);
    Text->node()->setAnchoredPosition({m_isOn ? -18.0 : 18.0, 0});
    Text->SetText(m_isOn ? "ON" : "OFF");
}
