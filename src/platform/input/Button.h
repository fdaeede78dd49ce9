#pragma once

#include "input/Control.h"
#include "time/Event.h"

class Button : public Control {
    Q_OBJECT

public:
    Event<> onClick;

protected:
    void onTap() override { onClick.raise(); }
};
