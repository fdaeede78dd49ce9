#pragma once

#include "platform/data/DateTime.h"

#include <QList>

// Working days: not Saturdays, Sundays and holidays.
class DateTimeExtensions {
public:
    static inline QList<DateTime> holidays;

    static bool IsHoliday(const DateTime &time);

    // The day that completes the n-th working day, at the same time of day; a negative n counts backwards.
    static DateTime AddWorkDays(const DateTime &time, int n);
};
