#pragma once

#include <QDateTime>
#include <QString>

#include <compare>
#include <optional>

// A point in time in steps of 100 ns since the year 1, and whether it's local time or UTC. The default value
// is the minimum and means "unset". Arithmetic is clamped to the minimum and the end of the year 9999.
class DateTime {
public:
    enum class Kind { None, Local, Utc };

    static constexpr qint64 ticksPerSecond = 10'000'000;
    static constexpr qint64 ticksPerDay = 86'400 * ticksPerSecond;

    constexpr DateTime() = default;
    // A day after the end of the month becomes its last day.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             Kind kind = Kind::None);
    static DateTime fromTicks(qint64 ticks, Kind kind = Kind::None);
    static DateTime fromQDateTime(const QDateTime &time);
    static DateTime now(); // local
    static DateTime utcNow();

    // ISO 8601, also with slashes, a blank for the T, without seconds or without a time: "2021-05-03
    // 08:30:00", "2021/5/3". A time with an offset is converted to local time. Returns nullopt for any other
    // text.
    static std::optional<DateTime> parse(QStringView text);

    constexpr qint64 ticks() const { return m_ticks; }
    constexpr Kind kind() const { return m_kind; }
    constexpr bool isSet() const { return m_ticks != 0; }

    int year() const;
    int month() const;
    int day() const;
    int hour() const;
    int minute() const;
    int second() const;
    Qt::DayOfWeek dayOfWeek() const;
    DateTime date() const; // midnight of the same day

    DateTime addTicks(qint64 ticks) const;
    DateTime addSeconds(double seconds) const;
    DateTime addDays(double days) const;
    DateTime addMonths(int months) const; // the 31st becomes the last day of a shorter month

    DateTime toLocal() const; // a time of Kind::None is taken as UTC
    DateTime toUtc() const;   // a time of Kind::None is taken as local
    QDateTime toQDateTime() const;

    // "yyyy-MM-ddTHH:mm:ss", then the fraction if there is one, then Z or the offset of a local time.
    QString toString() const;
    // yyyy, MM, dd, HH, mm and ss are replaced, anything else stays: "yyyy-MM-dd HH:mm:ss".
    QString toString(QStringView pattern) const;

    // Compares the clock times and ignores the kinds.
    constexpr bool operator==(const DateTime &other) const { return m_ticks == other.m_ticks; }
    constexpr auto operator<=>(const DateTime &other) const { return m_ticks <=> other.m_ticks; }

private:
    qint64 m_ticks = 0;
    Kind m_kind = Kind::None;
};
