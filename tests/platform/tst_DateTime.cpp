/*
 * Tests how DateTime reads and writes texts, converts between local time and UTC, and calculates.
 * Expected values are mostly compared as text through iso(), which turns a failed parse into a
 * null string. Results depend on the time zone of the process, so init() sets it before each test,
 * also after one that has changed it.
 */
#include "platform/data/DateTime.h"
#include "platform/device/Device.h"

#include <QtTest>

class tst_DateTime : public QObject {
    Q_OBJECT

    static QString iso(const std::optional<DateTime> &time) { return time ? time->toString() : QString(); }

private slots:
    // The local time is that of New York: UTC-5, in summer UTC-4. On 2021-03-14, the change to summer time
    // skips the hour from 02:00 to 03:00.
    void init()
    {
        qputenv("TZ", "America/New_York");
        tzset();
    }

    void aTimeZoneThatChangesWhileTheAppIsPaused()
    {
        const DateTime noon = *DateTime::parse(u"2021-05-03T12:00:00Z");
        // Noon in UTC is 20:00 in Taipei (UTC+8) and, in May, 08:00 in New York. Taipei comes
        // first, so that both rounds change the zone. The test doesn't call tzset() here: the new
        // zone has to take effect through the pause.
        for (const auto &[zone, time] : {std::pair("Asia/Taipei", "20:00"), {"America/New_York", "08:00"}}) {
            Device::setPaused(true);
            qputenv("TZ", zone);
            Device::setPaused(false);
            QCOMPARE(noon.toLocal().toString(u"HH:mm"), time);
        }
    }

    void textsAreRead_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("read");

        // A null second text means that parse() must refuse the first.
        const auto row = [](const char *text, const char *read) { QTest::newRow(text) << text << read; };
        row("2021-05-03", "2021-05-03T00:00:00");
        row("2021-05-03 08:30:00", "2021-05-03T08:30:00");
        row("2021/5/3 8:30", "2021-05-03T08:30:00");
        row("2021-05-03T08:30:00.1234567", "2021-05-03T08:30:00.1234567");
        // Fractions have seven digits. Further ones are cut off, not rounded, which would give
        // .1200001, and zeros at the end aren't written.
        row("2021-05-03T08:30:00.120000099", "2021-05-03T08:30:00.12");
        row("2021-05-03T08:30:00Z", "2021-05-03T08:30:00Z");
        row("2021-05-03T08:30:00-04:00", "2021-05-03T08:30:00-04:00");
        // 08:30 at UTC+8 is 00:30 in UTC, which is 20:30 of the previous day in New York.
        row("2021-05-03T08:30:00+08:00", "2021-05-02T20:30:00-04:00");
        // New York's clocks skip this time, but the text must come back unchanged.
        row("2021-03-14T02:30:00-04:00", "2021-03-14T02:30:00-04:00");
        row("9999-12-31T23:59:59.9999999", "9999-12-31T23:59:59.9999999");
        row("0001-01-01T00:00:00", "0001-01-01T00:00:00");
        for (const char *none : {"", "soon", "0000-00-00", "2021-02-29", "2021-13-01", "2021-05-03T24:00",
                                 "2021-05-03T08", "2021-05-03T08:30:00x", "2021-05-03T08:30:00+", "12"})
            row(none, nullptr);
    }
    void textsAreRead()
    {
        QFETCH(QString, text);
        QFETCH(QString, read);
        QCOMPARE(iso(DateTime::parse(text)), read);
    }

    void localTimesComeBack()
    {
        // Half-hour steps through 366 days, so the loop crosses both clock changes of 2021.
        for (int minute = 0; minute < 366 * 24 * 60; minute += 30) {
            const DateTime time = DateTime::fromTicks(
                DateTime(2021, 1, 1).ticks() + minute * 60 * DateTime::ticksPerSecond, DateTime::Kind::Local);
            const auto back = DateTime::parse(time.toString());
            QVERIFY2(back && *back == time && back->kind() == DateTime::Kind::Local,
                     qPrintable(time.toString()));
        }
        const DateTime now = DateTime::now();
        QCOMPARE(now.toUtc().toLocal(), now);
        QCOMPARE(now.toQDateTime().toString("yyyy-MM-dd HH:mm:ss"), now.toString(u"yyyy-MM-dd HH:mm:ss"));
        QCOMPARE(DateTime::fromQDateTime(now.toQDateTime()).toString(u"HH:mm:ss"), now.toString(u"HH:mm:ss"));
    }

    void arithmetic()
    {
        const DateTime time(2024, 1, 31, 22, 5, 7);
        // The day is limited to the length of the month: January 31 becomes February 29 in the
        // leap year 2024, and February 28 in 2023.
        QCOMPARE(iso(time.addMonths(1)), "2024-02-29T22:05:07");
        QCOMPARE(iso(time.addMonths(-11)), "2023-02-28T22:05:07");
        QCOMPARE(iso(time.addDays(1)), "2024-02-01T22:05:07");
        // 7200.5 seconds are two hours and a half second, which leads past midnight.
        QCOMPARE(iso(time.addSeconds(7200.5)), "2024-02-01T00:05:07.5");
        QCOMPARE(iso(time.date()), "2024-01-31T00:00:00");
        QCOMPARE(time.dayOfWeek(), Qt::Wednesday);
        QCOMPARE(DateTime().dayOfWeek(), Qt::Monday);
        QCOMPARE(time.toString(u"yyyy/MM/dd, HH:mm"), "2024/01/31, 22:05");
        QVERIFY(time > DateTime() && time.isSet() && !DateTime().isSet());
        // Results outside the range stop at its ends, the default value and the last tick of the
        // year 9999, instead of overflowing.
        QCOMPARE(DateTime().addDays(-1), DateTime());
        QCOMPARE(iso(time.addMonths(INT_MAX)), "9999-12-31T23:59:59.9999999");
        QCOMPARE(iso(time.addDays(1e300)), "9999-12-31T23:59:59.9999999");
    }
};

QTEST_GUILESS_MAIN(tst_DateTime)
#include "tst_DateTime.moc"
