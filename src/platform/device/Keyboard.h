#pragma once

#include "platform/time/Event.h"

// The on-screen keyboard. Its height is in pixels of the canvas, 0 while it is hidden.
class Keyboard {
public:
    static int height();
    static void setHeight(int height);
    static Event<int> &onChange();
    static bool isNeeded(); // whether a text field has the focus, also in a web page

    // Call startClosing() when the app closes the keyboard, which then stays visible for a moment.
    // isClosing() is true until it is gone, also for the listeners of onChange(). If it is false there, the
    // user has closed it.
    static void startClosing();
    static bool isClosing();

    // Call startChanging() when another field may get the focus. Plasma then takes its keyboard away for a
    // moment. As long as isChanging() is true, a keyboard that has disappeared may still return.
    static void startChanging();
    static bool isChanging();

    // The bar that the app shows above the keyboard.
    static void setBarHeight(int height);
    static int covered(); // the height of keyboard and bar; 0 while the keyboard is hidden

    static Event<int> &onKeyDown(); // a Qt::Key of a hardware keyboard
};
