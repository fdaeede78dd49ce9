/*
 * Separates feedback from action: press, release and exit only change the colour, and a click only
 * raises onClick.
 */
#pragma once

#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"

#include <QColor>

// A button that darkens its node's graphic while it is pressed.
class ButtonHelper : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(QColor m_pressColor MEMBER m_pressColor)

public:
    // Only the pressed colour can be set. The released one is fixed to white.
    QColor m_pressColor = {200, 200, 200};
    Event<> onClick;

    void onPointerDown(const PointerEvent &) override;
    void onPointerUp(const PointerEvent &) override;
    void onPointerExit(const PointerEvent &) override;
    void onPointerClick(const PointerEvent &) override { onClick.raise(); }
};
