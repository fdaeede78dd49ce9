/*
 * Keeps a handler on TaskHost's _Frame during the call and records the largest gap between its
 * runs.
 */
#pragma once

#include "core/tools/TaskHost.h"

#include <algorithm>
#include <chrono>

// The longest time between two frames during a call, in seconds.
template<class Call> double longestFrame(Call &&call)
{
    using Clock = std::chrono::steady_clock;
    double longest = 0;
    // The first gap begins here, so waiting for the first frame counts too.
    Clock::time_point last = Clock::now();
    const auto frame = TaskHost::Instance()->_Frame.add([&] {
        const Clock::time_point now = Clock::now();
        longest = std::max(longest, std::chrono::duration<double>(now - last).count());
        last = now;
    });
    call();
    TaskHost::Instance()->_Frame.remove(frame);
    return longest;
}
