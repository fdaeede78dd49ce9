/*
 * Turns the position of one finger into a vector no longer than 1 and moves the knob along. The
 * first finger down owns the stick until it is lifted or the component is disabled, and others are
 * ignored meanwhile.
 */
#include "viewer/controls/ControlDot.h"

#include "platform/tree/Graphics.h"
#include "ui/helpers/CanvasPoint.h"

void ControlDot::onPointerDown(const PointerEvent &event)
{
    if (m_pointer)
        return;
    m_pointer = event.id;
    Graphics::setColor(m_dot, m_held);
    follow(event);
}

void ControlDot::onDrag(const PointerEvent &event) { follow(event); }

void ControlDot::onPointerUp(const PointerEvent &event)
{
    if (m_pointer == event.id)
        release();
}

void ControlDot::follow(const PointerEvent &event)
{
    if (m_pointer != event.id)
        return;
    Value = CanvasPoint::fromMiddle(node(), event.position) / (node()->width() / 2);
    // Limits the length but keeps the direction. With a width of 200, a finger 150 to the right
    // gives 1.5, which becomes 1 and puts the knob at 100.
    if (const double length = std::hypot(Value.x(), Value.y()); length > 1)
        Value /= length;
    m_dot->setAnchoredPosition(Value * node()->width() / 2);
    if (OnHeld)
        OnHeld();
}

void ControlDot::release()
{
    m_pointer.reset();
    // OnHeld isn't called here, so the return to zero can only be seen by reading Value.
    Value = {};
    if (!m_dot)
        return;
    m_dot->setAnchoredPosition({});
    Graphics::setColor(m_dot, m_free);
}
