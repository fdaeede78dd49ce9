#pragma once

#include "platform/data/DateTime.h"

// Sets the date of this device. Timers aren't affected, as they use another clock.
struct DeviceClock {
    static time_t ahead; // seconds

    static void set(const DateTime &time);
};
