/*
 * Draws the selection as a dot that is full size and in one colour, or half size and in another. A
 * new colour is painted at once, without replaying the animation, and affects the look if it
 * belongs to the current state.
 */
#include "planned/bimkit/rows/ui_toggle_color.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

void ui_toggle_color::SetSelectColor(const QColor &color)
{
    m_selectColor = color;
    paint();
}

void ui_toggle_color::SetDeselectColor(const QColor &color)
{
    m_deselectColor = color;
    paint();
}

void ui_toggle_color::paint() { Graphics::setColor(CircleRT, IsSelect() ? m_selectColor : m_deselectColor); }

void ui_toggle_color::PlayAnim()
{
    paint();
    Tweens::scale(CircleRT, IsSelect() ? 1 : 0.5,
                  {.seconds = 0.2, .ease = IsSelect() ? QEasingCurve::OutBack : QEasingCurve::InBack});
}
