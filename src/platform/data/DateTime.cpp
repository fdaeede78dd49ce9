/*
 * Does calendar and time zone arithmetic on a single count of ticks since the first day of the
 * year 1. Constructors, parsing and arithmetic end in fromTicks(), which clamps the count, so the
 * accessors can divide it without caring about negative values. Dates come from the whole days in
 * the count and clock times from the remainder. The count holds the clock time of its kind, so
 * changing between local time and UTC shifts it by the offset that the system's time zone has at
 * that moment.
 */
#include "platform/data/DateTime.h"

#include <QDate>

#include <chrono>
#include <ctime>

using namespace std::chrono;

namespace {
constexpr sys_days firstDay = year(1) / January / 1;
constexpr qint64 unixTicks = (sys_days() - firstDay).count() * DateTime::ticksPerDay;
// The last tick of the year 9999, about 3.2e18. Twice that still fits into a qint64, which
// addTicks() relies on.
constexpr qint64 maxTicks =
    (sys_days(year(10000) / January / 1) - firstDay).count() * DateTime::ticksPerDay - 1;

year_month_day civil(qint64 ticks) { return firstDay + days(ticks / DateTime::ticksPerDay); }

sys_days lastingDay(year_month month, int day)
{
    // A day past the end of the month runs on into the next one: 31 February 2021 converts to 3
    // March. The earlier of that and the month's last day is 28 February.
    return std::min<sys_days>(month / std::chrono::day(unsigned(day)), month / last);
}

// Whole minutes: ISO 8601 has no finer offsets, and a time must read back as it was written.
qint64 offsetAt(qint64 utcTicks)
{
    const time_t seconds = (utcTicks - unixTicks) / DateTime::ticksPerSecond;
    tm local;
    localtime_r(&seconds, &local);
    // tm_gmtoff is in seconds. The integer division drops those beyond a whole minute, so 3208
    // becomes 3180.
    return local.tm_gmtoff / 60 * 60 * DateTime::ticksPerSecond;
}

// Also unambiguous for times that daylight saving time skips or repeats.
qint64 offsetOfLocal(qint64 localTicks) { return offsetAt(localTicks - offsetAt(localTicks)); }

// Much faster than QString::number() with rightJustified(). Records contain many times.
void appendNumber(QString &text, qint64 number, qsizetype digits)
{
    // Filled from the last digit backwards, with leading zeros: 7 in two digits gives "07". The
    // number must not be negative, and digits beyond the width are lost.
    text.resize(text.size() + digits);
    for (QChar *digit = text.data() + text.size(); digits > 0; --digits, number /= 10)
        *--digit = QChar(ushort('0' + number % 10));
}

// Reads the parts of a text from left to right.
class Scanner {
public:
    explicit Scanner(QStringView text) : m_rest(text) {}

    bool atEnd() const { return m_rest.isEmpty(); }

    bool skip(QStringView anyOf)
    {
        if (atEnd() || !anyOf.contains(m_rest.front()))
            return false;
        m_skipped = m_rest.front();
        m_rest = m_rest.sliced(1);
        return true;
    }
    QChar skipped() const { return m_skipped; }

    // Returns -1 if fewer than `minDigits` digits follow.
    int number(int minDigits, int maxDigits)
    {
        int digits = 0;
        int number = 0;
        while (digits < maxDigits && digits < m_rest.size() && m_rest[digits] >= u'0' &&
               m_rest[digits] <= u'9')
            number = number * 10 + (m_rest[digits++].unicode() - u'0');
        // Nothing is consumed on failure, so the caller can try something else at the same place.
        if (digits < minDigits)
            return -1;
        m_rest = m_rest.sliced(digits);
        m_digits = digits;
        return number;
    }
    int digits() const { return m_digits; }

private:
    QStringView m_rest;
    QChar m_skipped;
    int m_digits = 0;
};
} // namespace

// Only the day is limited to its month. Hours, minutes and seconds are just added up, so hour 24
// is midnight of the next day. The LL factors keep the sum from overflowing an int.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind)
    : DateTime(fromTicks((lastingDay(std::chrono::year(year) / month, day) - firstDay).count() * ticksPerDay +
                             (hour * 3600LL + minute * 60LL + second) * ticksPerSecond,
                         kind))
{}

DateTime DateTime::fromTicks(qint64 ticks, Kind kind)
{
    DateTime time;
    time.m_ticks = std::clamp<qint64>(ticks, 0, maxTicks);
    time.m_kind = kind;
    return time;
}

DateTime DateTime::fromQDateTime(const QDateTime &time)
{
    if (!time.isValid())
        return {};
    const DateTime utc = fromTicks(unixTicks + time.toMSecsSinceEpoch() * (ticksPerSecond / 1000), Kind::Utc);
    // A time in any other time zone also ends up as local time.
    return time.timeSpec() == Qt::UTC ? utc : utc.toLocal();
}

DateTime DateTime::now() { return utcNow().toLocal(); }

DateTime DateTime::utcNow()
{
    const auto sinceEpoch = system_clock::now().time_since_epoch();
    return fromTicks(unixTicks +
                         duration_cast<duration<qint64, std::ratio<1, ticksPerSecond>>>(sinceEpoch).count(),
                     Kind::Utc);
}

std::optional<DateTime> DateTime::parse(QStringView text)
{
    Scanner scanner(text.trimmed());
    const int year = scanner.number(4, 4);
    if (year < 1 || !scanner.skip(u"-/"))
        return {};
    const int month = scanner.number(1, 2);
    if (month < 1 || month > 12 || !scanner.skip(u"-/"))
        return {};
    const int day = scanner.number(1, 2);
    // Refused here, because the constructor would quietly turn 30 February into the last day of
    // the month.
    if (day < 1 || !year_month_day(std::chrono::year(year) / month / day).ok())
        return {};
    const DateTime date(year, month, day);
    if (scanner.atEnd())
        return date;

    if (!scanner.skip(u"T "))
        return {};
    const int hour = scanner.number(1, 2);
    if (hour < 0 || hour > 23 || !scanner.skip(u":"))
        return {};
    const int minute = scanner.number(2, 2);
    if (minute < 0 || minute > 59)
        return {};
    qint64 ticks = date.m_ticks + (hour * 60LL + minute) * 60 * ticksPerSecond;
    if (scanner.skip(u":")) {
        const int second = scanner.number(2, 2);
        if (second < 0 || second > 59)
            return {};
        ticks += second * ticksPerSecond;
        if (scanner.skip(u".,")) {
            qint64 fraction = scanner.number(1, 7);
            if (fraction < 0)
                return {};
            // Scales the fraction to seven digits, which makes it a number of ticks: ".5" is read
            // as 5 with one digit and becomes 5,000,000.
            for (int digits = scanner.digits(); digits < 7; ++digits)
                fraction *= 10;
            ticks += fraction;
            // Further digits are finer than a tick and are dropped without rounding.
            while (scanner.number(1, 1) >= 0) {
            }
        }
    }
    if (scanner.atEnd())
        return fromTicks(ticks);

    if (scanner.skip(u"Zz"))
        return scanner.atEnd() ? std::optional(fromTicks(ticks, Kind::Utc)) : std::nullopt;
    if (!scanner.skip(u"+-"))
        return {};
    const int sign = scanner.skipped() == u'-' ? -1 : 1;
    // Takes "+02:00", "+0200" and "+02". A part that can't be read is -1 and is refused below,
    // together with any text left over.
    const int hours = scanner.number(2, 2);
    scanner.skip(u":");
    const int minutes = scanner.atEnd() ? 0 : scanner.number(2, 2);
    if (hours < 0 || minutes < 0 || !scanner.atEnd())
        return {};
    const qint64 offset = sign * (hours * 60LL + minutes) * 60 * ticksPerSecond;
    // Keeps the clock time as written if the offset is the local one. Going through UTC would move
    // a time that daylight saving time skips: in a zone that goes from +01:00 to +02:00 at 02:00,
    // "02:30+01:00" would come back as 03:30.
    if (offset == offsetOfLocal(ticks))
        return fromTicks(ticks, Kind::Local);
    return fromTicks(ticks - offset, Kind::Utc).toLocal();
}

int DateTime::year() const { return int(civil(m_ticks).year()); }

int DateTime::month() const { return int(unsigned(civil(m_ticks).month())); }

int DateTime::day() const { return int(unsigned(civil(m_ticks).day())); }

int DateTime::hour() const { return int(m_ticks / (3600 * ticksPerSecond) % 24); }

int DateTime::minute() const { return int(m_ticks / (60 * ticksPerSecond) % 60); }

int DateTime::second() const { return int(m_ticks / ticksPerSecond % 60); }

Qt::DayOfWeek DateTime::dayOfWeek() const
{
    // ISO counts from Monday as 1 to Sunday as 7, and so does Qt::DayOfWeek.
    return Qt::DayOfWeek(weekday(firstDay + days(m_ticks / ticksPerDay)).iso_encoding());
}

DateTime DateTime::date() const { return fromTicks(m_ticks - m_ticks % ticksPerDay, m_kind); }

DateTime DateTime::addTicks(qint64 ticks) const
{
    // Neither operand exceeds maxTicks in size, so the sum can't overflow before fromTicks()
    // clamps it.
    return fromTicks(m_ticks + std::clamp(ticks, -maxTicks, maxTicks), m_kind);
}

DateTime DateTime::addSeconds(double seconds) const
{
    constexpr double most = double(maxTicks) / ticksPerSecond;
    // Clamped before the conversion, since llround() has no defined result for a value that a
    // qint64 can't hold.
    return addTicks(std::llround(std::clamp(seconds, -most, most) * ticksPerSecond));
}

// A day is 86,400 seconds of clock time, so whole days keep the hour even across a change of
// daylight saving time.
DateTime DateTime::addDays(double days) const { return addSeconds(days * 86'400); }

DateTime DateTime::addMonths(int months) const
{
    const year_month_day today = civil(m_ticks);
    // Months counted from a year 0, so January of year 1 is 12 and anything below lies before the
    // minimum. 31 January 2021 is 2021 * 12 + 0 = 24252. One month later is 24253, which divides
    // into year 2021 and remainder 1, February, and the constructor makes the day the 28th.
    const qint64 month = int(today.year()) * 12LL + unsigned(today.month()) - 1 + months;
    if (month < 12)
        return fromTicks(0, m_kind);
    if (month >= 10000 * 12)
        return fromTicks(maxTicks, m_kind);
    const DateTime moved(int(month / 12), int(month % 12 + 1), int(unsigned(today.day())));
    return fromTicks(moved.m_ticks + m_ticks % ticksPerDay, m_kind);
}

DateTime DateTime::toLocal() const
{
    return m_kind == Kind::Local ? *this : fromTicks(m_ticks + offsetAt(m_ticks), Kind::Local);
}

DateTime DateTime::toUtc() const
{
    // The offset depends on UTC, which isn't known yet, so offsetOfLocal() looks it up twice. With
    // clocks going back from +02:00 to +01:00 at 01:00 UTC, local 01:30 first finds +01:00, then
    // at 00:30 UTC the right +02:00. The repeated 02:30 gives +01:00, its second occurrence.
    return m_kind == Kind::Utc ? *this : fromTicks(m_ticks - offsetOfLocal(m_ticks), Kind::Utc);
}

QDateTime DateTime::toQDateTime() const
{
    // Ticks below a millisecond are lost here.
    const QDateTime utc =
        QDateTime::fromMSecsSinceEpoch((toUtc().m_ticks - unixTicks) / (ticksPerSecond / 1000), Qt::UTC);
    return m_kind == Kind::Utc ? utc : utc.toLocalTime();
}

QString DateTime::toString() const
{
    QString text = toString(u"yyyy-MM-ddTHH:mm:ss");
    if (const qint64 fraction = m_ticks % ticksPerSecond) {
        text += u'.';
        appendNumber(text, fraction, 7);
        // Stops at the latest at a digit other than 0, because the fraction isn't 0: 5,000,000
        // ends as ".5".
        while (text.endsWith(u'0'))
            text.chop(1);
    }
    if (m_kind == Kind::Utc)
        text += u'Z';
    if (m_kind == Kind::Local) {
        // The sign is written apart from the digits, which need positive numbers: -90 minutes give
        // "-01:30".
        const int minutes = int(offsetOfLocal(m_ticks) / (60 * ticksPerSecond));
        text += minutes < 0 ? u'-' : u'+';
        appendNumber(text, std::abs(minutes) / 60, 2);
        text += u':';
        appendNumber(text, std::abs(minutes) % 60, 2);
    }
    return text;
}

QString DateTime::toString(QStringView pattern) const
{
    const year_month_day date = civil(m_ticks);
    const std::pair<QStringView, int> parts[] = {{u"yyyy", int(date.year())},
                                                 {u"MM", unsigned(date.month())},
                                                 {u"dd", unsigned(date.day())},
                                                 {u"HH", hour()},
                                                 {u"mm", minute()},
                                                 {u"ss", second()}};
    QString text;
    text.reserve(pattern.size() + 14); // a fraction and an offset may follow
    while (!pattern.isEmpty()) {
        // Case matters: MM is the month and mm the minute. An incomplete placeholder such as a
        // single y is copied as it is.
        const auto part = std::ranges::find_if(parts, [&](const auto &part) {
            return part.first.front() == pattern.front() && pattern.startsWith(part.first);
        });
        if (part == std::end(parts)) {
            text += pattern.front();
            pattern = pattern.sliced(1);
        } else {
            appendNumber(text, part->second, part->first.size());
            pattern = pattern.sliced(part->first.size());
        }
    }
    return text;
}
