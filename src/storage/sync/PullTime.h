#pragma once

#include "platform/data/DateTime.h"
#include "platform/time/Clock.h"

// When changes by others were downloaded. The clock stands still while the device sleeps, so the date must
// agree.
class PullTime {
public:
    // False if a new download is needed before something is sent.
    bool isRecent() const
    {
        constexpr double longest = 3; // seconds
        const double passed = double(DateTime::utcNow().ticks() - m_date.ticks()) / DateTime::ticksPerSecond;
        return Clock::time() <= m_time + longest && std::abs(passed) <= longest;
    }

private:
    double m_time = Clock::time();
    DateTime m_date = DateTime::utcNow();
};
