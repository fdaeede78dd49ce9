#pragma once

#include <QtGlobal>

// Keeps the screen on as long as there is at least one such object.
class AwakeScreen {
public:
    AwakeScreen();
    ~AwakeScreen();
    Q_DISABLE_COPY_MOVE(AwakeScreen)

    static int timeout(); // seconds without a touch until the screen turns off; 0 for never
};
