/*
 * Compares the times of the last use, the last check and the start of the lists with the clock to
 * tell whether a long break has ended.
 */
#include "shell/home/LongBreak.h"

#include "platform/device/Device.h"
#include "platform/input/Pointer.h"

void LongBreak::startLists()
{
    if (!s_lists.isSet())
        s_lists = DateTime::utcNow();
}

bool LongBreak::end()
{
    // Only a new input moves s_use. Otherwise the old input would overwrite the time that is set
    // below when a break ends.
    if (s_input != Pointer::lastInput())
        s_use = s_input = Pointer::lastInput();
    if (Device::paused() || !isOver())
        return false;
    s_use = s_lists = DateTime::utcNow();
    return true;
}

bool LongBreak::isOver()
{
    const DateTime now = DateTime::utcNow();
    const auto hasPassed = [now](int minutes, const DateTime &since) {
        // The device's clock may have been set back.
        return std::abs(now.ticks() - since.ticks()) >= minutes * 60 * DateTime::ticksPerSecond;
    };
    const bool isOtherDay = now.toLocal().date() != s_lists.toLocal().date();
    return hasPassed(240, s_use) || (isOtherDay && hasPassed(30, s_use) && hasPassed(60, s_check));
}
