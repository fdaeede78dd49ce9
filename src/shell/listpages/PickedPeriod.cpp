/*
 * Holds the period or day that a list shows. Without a stored choice the current date is worked
 * out again at each call, so the value moves on by itself. In PickedPeriod, IsPicked() decides
 * between the stored data and the current month for SelectMonth(), on which Text() builds. In
 * PickedDay, Day() does this, and IsKept() puts a time limit on days stored by Keep().
 */
#include "shell/listpages/PickedPeriod.h"

#include "core/texts/Translator.h"

using Kind = UIMonthPicker::ViewModeEnum;

void PickedPeriod::Choose(const Data &period)
{
    DateTimePicker = period;
    m_isAimed = false;
    // RedDot() judges the period just stored, so this must follow the assignment.
    if (!RedDot())
        DateTimePicker.Data0 = {}; // follow the current date again
}

void PickedPeriod::AimAt(int year, int month)
{
    // Choose() clears m_isAimed, so the flag has to be set after it.
    Choose(year, month);
    m_isAimed = true;
}

void PickedPeriod::DropAim()
{
    if (m_isAimed)
        Reset();
}

bool PickedPeriod::IsPicked() const
{
    const auto &[month, quarter, year, half, kind] = DateTimePicker;
    switch (kind) {
    case Kind::每月:
        return month.YYYY != 0 && month.MM != 0;
    case Kind::每季:
        return quarter.YYYY != 0;
    case Kind::每年:
        return year.YYYY != 0;
    case Kind::半年:
        return half.YYYY != 0;
    }
    return false;
}

DateTime2 PickedPeriod::SelectMonth() const
{
    const auto from = [](int year, int month, DateTime2::Timespan span) {
        return DateTime2(DateTime(year, month, 1), span);
    };
    const auto &[month, quarter, year, half, kind] = DateTimePicker;
    if (!IsPicked())
        return DateTime2(DateTime::now());
    switch (kind) {
    case Kind::每季:
        // The first month of the quarter: Num 3 gives 3 * 3 - 2 = 7.
        return from(quarter.YYYY, quarter.Num * 3 - 2, DateTime2::Timespan::season);
    case Kind::每年:
        return from(year.YYYY, 1, DateTime2::Timespan::year);
    case Kind::半年:
        // The first month of the half: Num 1 gives 1, Num 2 gives 7.
        return from(half.YYYY, half.Num * 6 - 5, DateTime2::Timespan::halfyear);
    case Kind::每月:
        break;
    }
    return from(month.YYYY, month.MM, DateTime2::Timespan::none);
}

bool PickedPeriod::RedDot() const
{
    const DateTime now = DateTime::now();
    const auto &month = DateTimePicker.Data0;
    // A picked quarter, half-year or year counts as different even if it contains the current
    // month.
    return IsPicked() &&
           (DateTimePicker.ViewMode != Kind::每月 || month.YYYY != now.year() || month.MM != now.month());
}

QString PickedPeriod::Text(const QString &Label) const
{
    const DateTime2 period = SelectMonth();
    const QString year = QString::number(period.Year);
    static const QStringList quarters{"[[第一季]]", "[[第二季]]", "[[第三季]]", "[[第四季]]"};
    QString name;
    if (period.timespan() == DateTime2::Timespan::none)
        return Translator::Translate(Label) + u' ' + year + u'/' + QString::number(period.Month.first());
    // Integer division turns the first months 1, 4, 7 and 10 into the indices 0 to 3.
    if (period.timespan() == DateTime2::Timespan::season)
        name = quarters.at(period.Month.first() / 3);
    else if (period.timespan() == DateTime2::Timespan::halfyear)
        name = period.Month.first() == 1 ? "[[上半年]]" : "[[下半年]]";
    else
        name = "[[每年]]";
    return Translator::Translate(name) + " (" + year + u')';
}

void PickedDay::Choose(const DateTime &day)
{
    *this = {};
    if (day != DateTime::now().date()) // otherwise follow the current date again
        m_picked = day;
}

void PickedDay::Keep(const DateTime &day)
{
    // Unlike Choose(), this stores today as well, so that the list stays on it after midnight.
    m_picked = day;
    m_kept = DateTime::utcNow();
}

bool PickedDay::IsKept() const
{
    // The device's clock may have been set back meanwhile.
    constexpr qint64 hour = 3600 * DateTime::ticksPerSecond;
    // With the absolute difference, a clock set back by two hours ends the hold instead of
    // prolonging it.
    return m_kept.isSet() && std::abs(DateTime::utcNow().ticks() - m_kept.ticks()) < hour;
}

DateTime PickedDay::Day() const
{
    // A day from Choose() has no m_kept and stays without a limit. One kept at 23:50 is shown
    // until 00:50, then Day() returns the new date although m_picked is still set.
    const bool isPicked = m_picked && (IsKept() || !m_kept.isSet());
    return isPicked ? *m_picked : DateTime::now().date();
}
