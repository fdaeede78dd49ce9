#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

#include <QColor>

// A joystick on the screen. Its knob follows the pointer that took it, as far as the rim.
class ControlDot : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *dot MEMBER m_dot)
    Q_PROPERTY(QColor held MEMBER m_held)
    Q_PROPERTY(QColor free MEMBER m_free)

public:
    QPointF Value;                // inside the unit disc, y up
    std::function<void()> OnHeld; // whenever it moves

protected:
    void onDisable() override { release(); }

private:
    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void follow(const PointerEvent &event);
    void release();

    Node *m_dot = nullptr;
    QColor m_held, m_free;
    std::optional<int> m_pointer;
};
