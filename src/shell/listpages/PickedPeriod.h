#pragma once

#include "storage/queries/DateTime2.h"
#include "ui/pickers/dates/UIMonthPicker.h"

// The period of a list, stored in a static member of its page. Unless the user has selected one, it is the
// current month.
struct PickedPeriod {
    UIMonthPicker::DateTimePickerData DateTimePicker = {}; // all 0 until the user selects a period

    void Choose(int year, int month);
    void Reset() { DateTimePicker.Reset(); }

    bool IsPicked() const;
    DateTime2 SelectMonth() const;
    bool RedDot() const;                      // true unless it is the current month
    QString Text(const QString &Label) const; // "執行月份 2024/5", "第二季 (2024)"
};

// The day of a list, by default today.
class PickedDay {
public:
    void Choose(const DateTime &day);
    DateTime Day() const { return m_picked.value_or(DateTime::now().date()); }
    bool RedDot() const { return Day() != DateTime::now().date(); } // true unless it is today
    QString Text() const { return Day().toString(u"MM/dd"); }

private:
    std::optional<DateTime> m_picked;
};
