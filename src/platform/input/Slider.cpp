/*
 * Brings each new value into range and places the handle by its anchors. All paths, a finger's
 * too, end in take(); setValue() adds the event if take() reports a change.
 */
#include "platform/input/Slider.h"

#include "platform/tree/Stage.h"

void Slider::setRange(double min, double max)
{
    m_min = min;
    m_max = max;
    setValue(m_value);
}

void Slider::setValue(double value)
{
    if (take(value))
        onValueChanged.raise(m_value);
}

void Slider::showValue(double value) { take(value); }

bool Slider::take(double value)
{
    if (!node()) { // the template isn't complete yet
        // Kept unrounded and unclamped until onCreate() sets it again.
        m_value = value;
        return false;
    }
    // Rounded before clamping, so a limit wins: with one decimal and a maximum of 0.27, 0.27
    // becomes 0.3, then 0.27.
    if (m_decimals) {
        const double steps = std::pow(10, *m_decimals);
        value = std::rint(value * steps) / steps;
    }
    value = std::clamp(value, m_min, m_max);
    const double place = m_max > m_min ? (value - m_min) / (m_max - m_min) : 0;
    m_handle->setAnchorMin({place, m_handle->anchorMin().y()});
    m_handle->setAnchorMax({place, m_handle->anchorMax().y()});
    return std::exchange(m_value, value) != value;
}

void Slider::follow(const PointerEvent &event)
{
    const double x = node()->mapFromItem(Stage::root(), QPointF(event.position.x(), 0)).x();
    setValue(m_min + x / std::max(node()->width(), 1.0) * (m_max - m_min));
}
