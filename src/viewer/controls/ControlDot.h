#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

#include <QColor>

// An on-screen joystick. Its knob follows the finger up to the rim.
class ControlDot : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *dot MEMBER m_dot)
    Q_PROPERTY(QColor held MEMBER m_held)
    Q_PROPERTY(QColor free MEMBER m_free)

public:
    QPointF Value;                // within the unit circle, y up
    std::function<void()> OnHeld; // called after each movement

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
