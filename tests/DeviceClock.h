#pragma once

#include "platform/data/DateTime.h"

#include <sys/syscall.h>
#include <unistd.h>

// Sets the date of this device. Timers aren't affected, as they use another clock.
namespace DeviceClock {

inline time_t ahead = 0; // seconds

inline void set(const DateTime &time)
{
    ahead = time_t(time.toQDateTime().toSecsSinceEpoch()) - ::time(nullptr); // not replaced
}

} // namespace DeviceClock

// Replaces the function of the system.
extern "C" [[gnu::used]] inline int clock_gettime(clockid_t clock, timespec *time) noexcept
{
    const auto result = int(syscall(SYS_clock_gettime, clock, time));
    if (clock == CLOCK_REALTIME)
        time->tv_sec += DeviceClock::ahead;
    return result;
}
