/*
 * Passes on, as an event, the taps that Control lets through.
 */
#pragma once

#include "platform/input/Control.h"
#include "platform/time/Event.h"

class Button : public Control {
    Q_OBJECT

public:
    Event<> onClick;

protected:
    void onTap() override { onClick.raise(); }
};
