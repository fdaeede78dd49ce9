#pragma once

#include "platform/data/DateTime.h"

// The date of this device, of the practice company and of a RunningApp. Timers aren't affected, as they use
// another clock.
struct DeviceClock {
    static time_t &ahead; // seconds

    static void set(const DateTime &time);
    static void reset(); // returns to the date on which the tests run
};
