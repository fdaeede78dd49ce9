/*
 * Keeps an on or off state, toggles it on a click and redraws background, text and circle when it
 * changes.
 */
#include "planned/ui/items/UIOnOff.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Hippo.h"

void UIOnOff::onCreate()
{
    node()->component<Button>()->onClick.add([this] { SetIsOn(!m_on); });
    // No SetIsOn has run yet, so the initial state must be drawn here.
    paint();
}

void UIOnOff::SetIsOn(bool on)
{
    if (std::exchange(m_on, on) != on)
        paint();
    if (OnChanged)
        OnChanged(on);
}

void UIOnOff::paint()
{
    constexpr double textWidth = 0.55; // relative to the width of the switch
    constexpr float margin = 3;        // points
    // When on, the circle is at x = 1 and the text spans 0 to 0.55; when off, 0 and 0.45 to 1.
    const QPointF end(m_on, 0.5);
    Graphics::setColor(m_BackgroundIMG, m_on ? "#36FF8B" : "#C8C8C8");
    Graphics::setText(m_TXT, m_on ? "ON" : "OFF");
    m_TXT->setAnchorMin({m_on ? 0 : 1 - textWidth, 0});
    m_TXT->setAnchorMax({m_on ? textWidth : 1, 1});
    m_CircleIMG->setRectangle(end, end, end, {}, m_CircleIMG->sizeDelta());
    m_CircleIMG->component<Hippo>()->Set({.PosX = m_on ? -margin : margin});
}
