/*
 * Pings the loopback address and then one that fails, and checks that the remembered result
 * changes only once checkInterval has passed.
 */
#include "planned/core/ServerStatus.h"

#include "platform/time/Clock.h"

#include <QProcess>
#include <QtTest>

using Tovrin::ServerStatus;

class tst_ServerStatus : public QObject {
    Q_OBJECT

private slots:
    void reportsWhetherThePingSucceeds()
    {
        if (QProcess::execute("ping", {"-q", "-c", "1", "127.0.0.1"}) != 0)
            QSKIP("Pings aren't allowed on this machine");
        ServerStatus::Address = "127.0.0.1";
        // The first call can't know a result yet and returns false; later calls see that of the
        // ping.
        QVERIFY(!ServerStatus::InternetAvailable());
        QTRY_VERIFY(ServerStatus::InternetAvailable());

        ServerStatus::Address = "255.255.255.255"; // a ping to this address fails immediately
        Clock::stepByHand(true);
        // Steps to 2 and then 1 before the interval's end, where the old result must still hold.
        Clock::step(ServerStatus::checkInterval - 2);
        QTest::qWait(50);
        Clock::step(1);
        QVERIFY(ServerStatus::InternetAvailable());
        Clock::step(1);
        QTRY_VERIFY((Clock::step(0.01), !ServerStatus::InternetAvailable()));
    }
};

QTEST_MAIN(tst_ServerStatus)
#include "tst_ServerStatus.moc"
