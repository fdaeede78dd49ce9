#pragma once

#include <ctime>

// Unlike QElapsedTimer, it also counts the time that the device has slept.
inline double secondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}
