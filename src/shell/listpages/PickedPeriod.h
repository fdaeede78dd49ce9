#pragma once

#include "storage/queries/DateTime2.h"
#include "ui/pickers/dates/UIMonthPicker.h"

// The period that a list shows. Its page keeps one for as long as the app runs. One that nobody picked is the
// current month, also after midnight.
struct PickedPeriod {
    UIMonthPicker::DateTimePickerData DateTimePicker = {}; // all zero while nobody picked one

    void Choose(int year, int month);
    void Reset() { DateTimePicker.Reset(); }

    bool IsPicked() const;
    DateTime2 SelectMonth() const;
    bool RedDot() const;                      // it isn't the current month
    QString Text(const QString &Label) const; // "執行月份 2024/5", "第二季 (2024)"
};

// The same for a list that shows one day.
class PickedDay {
public:
    void Choose(const DateTime &day);
    DateTime Day() const { return m_picked.value_or(DateTime::now().date()); }
    bool RedDot() const { return Day() != DateTime::now().date(); } // it isn't today
    QString Text() const { return Day().toString(u"MM/dd"); }

private:
    std::optional<DateTime> m_picked;
};
