/*
 * Turns pointer events into taps and a pressed state, and lays a tint over the plate during a
 * press. The pointer handlers go through setPressed(), which replaces the tint before it emits the
 * signal.
 */
#include "platform/input/Control.h"

#include <private/qquickrectangle_p.h>

namespace {

// An overlay with the same corners as its plate. It doesn't receive touches.
class Tint : public QQuickRectangle {
public:
    Tint(Node *plate, const QColor &color)
    {
        // The fallback for a plate without a rectangle. If there are several, the last one
        // decides.
        setSize(plate->size());
        for (const QQuickItem *graphic : plate->graphics()) {
            if (const auto *rectangle = qobject_cast<const QQuickRectangle *>(graphic)) {
                setPosition(rectangle->position());
                setSize(rectangle->size());
                setRadius(rectangle->radius());
            }
        }
        setColor(color);
        setParentItem(plate);
    }
    bool contains(const QPointF &) const override { return false; }
};

} // namespace

void Control::setInteractable(bool interactable)
{
    if (std::exchange(m_interactable, interactable) != interactable)
        emit interactableChanged();
}

void Control::onPointerClick(const PointerEvent &)
{
    if (m_interactable)
        onTap();
}

void Control::setPressed(bool pressed)
{
    if (std::exchange(m_pressed, pressed) == pressed)
        return;
    // m_tint is a QPointer and becomes null here, so the next change can't delete the same tint
    // again.
    delete m_tint;
    if (pressed && m_pressTint.alpha() > 0)
        m_tint = new Tint(m_plate ? m_plate : node(), m_pressTint);
    emit pressedChanged();
}
