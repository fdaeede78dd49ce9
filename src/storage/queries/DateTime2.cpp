/*
 * Expands a date and a period length into the year and the list of months that queries filter by.
 * The constructors and both setters end in recompute(), which keeps `Year` and `Month` in step
 * with the private fields. The period is also translated into a label, a stored period code or an
 * SQL condition.
 */
#include "storage/queries/DateTime2.h"

#include "core/texts/Translator.h"

#include <QStringList>

DateTime2::DateTime2() : DateTime2(DateTime::now()) { Skip = true; }

DateTime2::DateTime2(const DateTime &date, Timespan span) : m_dateTime(date), m_timespan(span)
{
    recompute();
}

void DateTime2::setDateTime(const DateTime &date)
{
    m_dateTime = date;
    recompute();
}

void DateTime2::setTimespan(Timespan span)
{
    m_timespan = span;
    recompute();
}

void DateTime2::recompute()
{
    Year = m_dateTime.year();
    // `none` is 0 and would divide by zero below, so it counts as one month.
    const int length = std::max(int(m_timespan), 1);
    // Integer division finds the start of the period: for May and a season, (5 - 1) / 3 * 3 + 1 =
    // 4, which gives the months 4, 5 and 6.
    const int first = (m_dateTime.month() - 1) / length * length + 1;
    Month.clear();
    for (int month = first; month < first + length; ++month)
        Month.append(month);
}

QString DateTime2::GetTimespan() const
{
    switch (m_timespan) {
    case Timespan::season:
        return Translator::Translate("[[每季]]");
    case Timespan::halfyear:
        return Translator::Translate("[[半年]]");
    case Timespan::year:
        return Translator::Translate("[[每年]]");
    default:
        return Translator::Translate("[[每月]]");
    }
}

QString DateTime2::GetTimespanQueryString() const
{
    switch (m_timespan) {
    case Timespan::none:
    case Timespan::month:
        return "V,,,";
    case Timespan::season:
        return ",V,,";
    case Timespan::halfyear:
        return ",,V,";
    case Timespan::year:
        return ",,,V";
    }
    return "";
}

QString DateTime2::GetQueryString(const QString &tablename) const
{
    QStringList months;
    for (const int month : Month)
        months.append(QString("%1.m%2 = 1").arg(tablename).arg(month));
    return months.join(" OR ");
}
