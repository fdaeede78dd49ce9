#pragma once

#include "time/Event.h"

// The native keyboard: how much of the canvas it covers from below, in pixels; 0 while it is hidden.
class Keyboard {
public:
    static int height();
    static void setHeight(int height);
    static Event<int> &onChange();

    static Event<int> &onKeyDown(); // the Qt::Key of a keyboard that has keys
};
