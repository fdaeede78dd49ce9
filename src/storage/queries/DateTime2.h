#pragma once

#include "platform/data/DateTime.h"

#include <QList>

// A date with the period around it: the year and the months of the period.
class DateTime2 {
public:
    enum class Timespan { none = 0, month = 1, season = 3, halfyear = 6, year = 12 };

    // The current time without a period. Conditions on the period are left out (`Skip`).
    DateTime2();
    DateTime2(const DateTime &date, Timespan span = Timespan::none);

    DateTime dateTime() const { return m_dateTime; }
    void setDateTime(const DateTime &date);
    Timespan timespan() const { return m_timespan; }
    void setTimespan(Timespan span);
    operator DateTime() const { return m_dateTime; }

    int Year;
    QList<int> Month; // ascending, at least one
    bool Skip = false;

    QString GetTimespan() const;                            // the translated name of the period
    QString GetTimespanQueryString() const;                 // as in DB_Maintenance_Schedule::period1
    QString GetQueryString(const QString &tablename) const; // "mm.m4 = 1 OR mm.m5 = 1", without parentheses

private:
    void recompute();

    DateTime m_dateTime;
    Timespan m_timespan = Timespan::none;
};
