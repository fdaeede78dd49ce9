#pragma once

#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

#include <QColor>

// The base of buttons and toggles, which react to a tap and tint their plate while they are pressed.
class Control : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(bool interactable READ interactable WRITE setInteractable NOTIFY interactableChanged)
    Q_PROPERTY(bool pressed READ pressed NOTIFY pressedChanged)
    Q_PROPERTY(QColor pressTint MEMBER m_pressTint)
    Q_PROPERTY(Node *plate MEMBER m_plate)

public:
    bool interactable() const { return m_interactable; }
    void setInteractable(bool interactable);
    bool pressed() const { return m_pressed; }

signals:
    void interactableChanged();
    void pressedChanged();

protected:
    virtual void onTap() = 0;

private:
    void onPointerDown(const PointerEvent &) override { setPressed(m_interactable); }
    void onPointerUp(const PointerEvent &) override { setPressed(false); }
    void onPointerExit(const PointerEvent &) override { setPressed(false); }
    void onPointerClick(const PointerEvent &) override;
    void setPressed(bool pressed);

    bool m_interactable = true;
    bool m_pressed = false;
    QColor m_pressTint{15, 30, 39, 26}; // for light plates; transparent for none
    Node *m_plate = nullptr;            // the node to tint; null for the control's own node
    QPointer<QQuickItem> m_tint;
};
