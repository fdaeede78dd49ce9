/*
 * Checks that a killed process leaves a stock change saved whole or not at all. The test starts
 * its own executable again with --take, lets that child book pieces in a shared folder, kills it
 * and compares stock, log and outbox. The rounds build on each other, so the log has to grow.
 */
#include "Community.h"
#include "shell/forms/Confirm.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Consumable.h"

#include <QGuiApplication>
#include <QProcess>
#include <QRandomGenerator>
#include <QtTest>

using Log = Booking::Log;

constexpr int soap = 7, stock = 1'000'000;

// Runs in the process that is killed: takes single pieces from the stock in a loop.
static int take(const QString &folder)
{
    Community::enter(folder);
    for (int i = 0; i < 1000; ++i) {
        Confirm::Save(*DB_TableBase_ast::I(), [] {
            const auto consumable = db_inter::Find_Consumable_ByID(soap);
            Log change;
            change.Set_e_change_id(Log::enum_change_id::B);
            change.change_amount = 1;
            Booking::book(change, *consumable);
            db_inter::Save(*consumable);
            db_inter::Save(change);
        });
        // The parent waits for this output. It comes after the first save, so a round has at least
        // one new log entry before the kill.
        if (i == 0) {
            std::puts("taking");
            std::fflush(stdout);
        }
    }
    return 0;
}

class tst_Killed : public QObject {
    Q_OBJECT

private slots:
    // If the app is killed while it changes the stock, the consumable, its outbox entry and the log remain
    // consistent.
    void whileStockChanges()
    {
        Community community;
        DB_Consumable consumable;
        consumable.id = soap;
        consumable.UUID = "soap";
        consumable.inventory = stock;
        Community::store<DB_Consumable>({consumable});
        qsizetype taken = 0;
        for (int round = 0; round < 15; ++round) {
            Community::close();
            QProcess process;
            process.start(QCoreApplication::applicationFilePath(),
                          {"tst_Killed", "--take", community.folder.path()});
            QVERIFY(process.waitForReadyRead());
            // The exponent is 8 to 16, so the limit lies between 256 and 65,536 microseconds, and
            // short delays are drawn often too.
            QThread::usleep(
                QRandomGenerator::global()->bounded(1 << QRandomGenerator::global()->bounded(8, 17)));
            process.kill();
            QVERIFY(process.waitForFinished());

            const auto changes = db_inter::Get_Alltime_Inventory_Log(consumable);
            // One log entry stands for one piece: after 40 entries, 999,960 must be left.
            const int left = stock - int(changes.size());
            QCOMPARE(db_inter::Find_Consumable_ByID(soap)->inventory, left);
            QCOMPARE(changes.first()->new_amount, left);
            const auto waiting = DB_TableBase_ast::I()->GetNewDataItems<DB_Consumable>();
            // Repeated saves of the same consumable share one outbox entry, which holds the latest
            // stock.
            QCOMPARE(waiting.size(), 1);
            QCOMPARE(waiting.first()->inventory, left);
            QVERIFY(changes.size() > std::exchange(taken, changes.size()));
        }
    }
};

static int run(int argc, char **argv)
{
    // The child sees "tst_Killed" as argv[0], so --take is argv[1] and the folder argv[2].
    if (argc != 3 || qstrcmp(argv[1], "--take") != 0)
        return runTest<tst_Killed, QGuiApplication>(argc, argv);
    const QGuiApplication app(argc, argv);
    return take(argv[2]);
}
static const TestProgram program("tst_Killed", run);
#include "tst_Killed.moc"
