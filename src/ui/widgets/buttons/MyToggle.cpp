/*
 * Tells taps from long presses and shows the state by the colour of the targets. Pressing dims
 * them and starts counting time in onFrame; once LONGCLICK is exceeded, OnLongclick runs and the
 * click that follows is ignored. Otherwise the click switches this toggle on and the others of its
 * group off.
 */
#include "ui/widgets/buttons/MyToggle.h"

#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"

void MyToggle::SetOn(bool on)
{
    if (std::exchange(m_on, on) != on)
        emit isOnChanged();
    // Runs even if the state is the same, because onPointerUp calls SetOn(m_on) to undo the
    // dimming.
    SetTargetColor(on ? OnColor : NormalColor);
}

void MyToggle::SetTargetColor(const QColor &color)
{
    for (const Node *target : std::as_const(m_targets))
        Graphics::setColor(target, color);
}

void MyToggle::SetTargetColor(double alpha)
{
    for (const Node *target : std::as_const(m_targets)) {
        QColor color = Graphics::color(target);
        color.setAlphaF(float(alpha));
        Graphics::setColor(target, color);
    }
}

void MyToggle::onPointerDown(const PointerEvent &)
{
    SetTargetColor(0.6);
    m_pressed = 0;
    m_wasLong = false;
    listenToFrames(true);
}

void MyToggle::onFrame()
{
    m_pressed += Clock::delta();
    if (m_pressed <= LONGCLICK)
        return;
    listenToFrames(false);
    m_wasLong = true;
    if (OnLongclick)
        OnLongclick();
}

void MyToggle::onPointerClick(const PointerEvent &)
{
    listenToFrames(false);
    if (m_wasLong)
        return;
    // Without a group, or with an empty one, a tap simply flips the toggle and doesn't raise
    // onValueChanged.
    const auto others = m_group ? m_group->myToggles : QList<Ref<MyToggle>>();
    if (others.isEmpty()) {
        SetOn(!m_on);
    } else if (!m_on) {
        SetOn(true);
        // Handlers run before the loop below, so the toggle that was on before still is.
        onValueChanged.raise();
    } else if (OnClickAgain) {
        OnClickAgain();
    }
    for (const auto &other : others) {
        if (other && other != this)
            other->SetOn(false);
    }
}
