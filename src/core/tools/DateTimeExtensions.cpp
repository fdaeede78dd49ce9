/*
 * Moves a date by working days, one calendar day at a time.
 */
#include "core/tools/DateTimeExtensions.h"

bool DateTimeExtensions::IsHoliday(const DateTime &time) { return holidays.contains(time.date()); }

DateTime DateTimeExtensions::AddWorkDays(const DateTime &time, int n)
{
    DateTime day = time;
    // From a Friday without holidays, n = 1 passes the weekend and ends on Monday.
    while (n != 0) {
        day = day.addDays(n > 0 ? 1 : -1);
        const auto weekday = day.dayOfWeek();
        if (weekday != Qt::Saturday && weekday != Qt::Sunday && !IsHoliday(day))
            n += n > 0 ? -1 : 1;
    }
    return day;
}
