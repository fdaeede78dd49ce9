#pragma once

#include "platform/time/Event.h"

// The native keyboard: how much of the canvas it covers from below, in pixels; 0 while it is hidden.
class Keyboard {
public:
    static int height();
    static void setHeight(int height);
    static Event<int> &onChange();

    // A bar of the app's own that stands on the keyboard.
    static void setBarHeight(int height);
    static int covered(); // by both; 0 while the keyboard is hidden

    static Event<int> &onKeyDown(); // the Qt::Key of a keyboard that has keys
};
