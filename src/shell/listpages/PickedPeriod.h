#pragma once

#include "storage/queries/DateTime2.h"
#include "ui/pickers/dates/UIMonthPicker.h"

// The period of a list, stored in a static member of its page. Unless the user has selected another one, it
// is the current month.
class PickedPeriod {
public:
    using Data = UIMonthPicker::DateTimePickerData;
    Data DateTimePicker = {}; // year and month are 0 until another month is selected

    void Choose(const Data &period);
    void Choose(int year, int month) { Choose({.Data0 = {.MM = month, .YYYY = year}}); }
    void Reset() { *this = {}; }

    // Selects the month of a record after a jump to it. DropAim() returns to the current month, unless the
    // user has selected a period since.
    void AimAt(int year, int month);
    void DropAim();

    bool IsPicked() const;
    DateTime2 SelectMonth() const;
    bool RedDot() const;                      // true unless it is the current month
    QString Text(const QString &Label) const; // "執行月份 2024/5", "第二季 (2024)"

private:
    bool m_isAimed = false;
};

// The day of a list, by default today.
class PickedDay {
public:
    void Choose(const DateTime &day);

    // Call it after work of this day was saved. The list keeps the day for an hour, so that a round that
    // passes midnight can be finished, and an older one caught up.
    void Keep(const DateTime &day);
    bool IsKept() const;

    DateTime Day() const;
    bool RedDot() const { return Day() != DateTime::now().date(); } // true unless it is today
    QString Text() const { return Day().toString(u"MM/dd"); }

private:
    std::optional<DateTime> m_picked;
    DateTime m_kept; // when Keep() was called, in UTC; unset if the user has selected the day
};
