/*
 * Checks small helpers for dates, work days, folders, file names, binary numbers and tasks. The
 * tests are independent of each other and build their own input. The list of holidays is static,
 * so the test that fills it also clears it.
 */
#include "core/tools/DateTexts.h"
#include "core/tools/DateTimeExtensions.h"
#include "core/tools/Files.h"
#include "core/tools/TaskHost.h"
#include "planned/core/ByteArray.h"
#include "planned/core/Waits.h"
#include "platform/time/Clock.h"

#include <QBuffer>
#include <QSemaphore>
#include <QTemporaryDir>
#include <QTest>

class tst_Tools : public QObject {
    Q_OBJECT

private slots:
    void writesDates()
    {
        const DateTime time(2021, 5, 3, 8, 7, 6);
        QCOMPARE(Tovrin::Utility::ToVYFormat(time), "2021-05-03 08:07:06");
        QCOMPARE(Tovrin::Utility::ToVYFormat_HHmm(time), "2021-05-03 08:07");
        QCOMPARE(Tovrin::Utility::ToVYFormatDate(time), "2021-05-03");
    }

    // Weekends and holidays are stepped over without being counted. From the 13th, a Monday, -4
    // days count the 10th, 9th, 7th and 6th. With 0 days the date stays, even on a Saturday.
    void countsWorkDays_data()
    {
        QTest::addColumn<int>("from");
        QTest::addColumn<int>("days");
        QTest::addColumn<int>("to");
        // Days of May 2024. The 3rd is a Friday, and the test makes the 8th a holiday.
        QTest::newRow("over a weekend") << 3 << 1 << 6;
        QTest::newRow("back over a weekend") << 6 << -1 << 3;
        QTest::newRow("from a Saturday") << 4 << 1 << 6;
        QTest::newRow("none") << 4 << 0 << 4;
        QTest::newRow("over a holiday") << 7 << 2 << 10;
        QTest::newRow("back over both") << 13 << -4 << 6;
    }

    void countsWorkDays()
    {
        QFETCH(int, from);
        QFETCH(int, days);
        QFETCH(int, to);
        // The holiday is given as midnight but the dates below have the time 13:30, so holidays
        // must match by day. The result keeps the time.
        DateTimeExtensions::holidays = {DateTime(2024, 5, 8)};
        QCOMPARE(DateTimeExtensions::AddWorkDays(DateTime(2024, 5, from, 13, 30), days),
                 DateTime(2024, 5, to, 13, 30));
        DateTimeExtensions::holidays.clear();
    }

    void emptiesFolders()
    {
        const QTemporaryDir folder;
        const QTemporaryDir elsewhere;
        const auto make = [](const QString &path) { QVERIFY(QFile(path).open(QIODevice::WriteOnly)); };
        make(elsewhere.filePath("kept"));
        make(folder.filePath("a.png"));
        make(folder.filePath(".hidden"));
        QVERIFY(QDir(folder.path()).mkpath("sub/deeper"));
        make(folder.filePath("sub/deeper/b.png"));
        // Links to a folder outside, at the top and further down. They must be removed themselves,
        // not followed, or the file "kept" would go too.
        for (const char *link : {"link", "sub/link"})
            QVERIFY(QFile::link(elsewhere.path(), folder.filePath(link)));

        Tovrin::Utility::DeleteAllFilesAndFoldersInPath(folder.path());
        // Only the content goes; the folder itself stays.
        QVERIFY(QFile::exists(folder.path()));
        QVERIFY(QDir(folder.path())
                    .isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot));
        QVERIFY(QFile::exists(elsewhere.filePath("kept")));

        const QString link = folder.filePath("link");
        QVERIFY(QFile::link(elsewhere.path(), link));
        // Here the given path is itself a link. With a slash at its end the system resolves it to
        // the folder behind it, and even then that folder's content must stay.
        for (const QString &path : {link, link + '/'}) {
            Tovrin::Utility::DeleteAllFilesAndFoldersInPath(path);
            QVERIFY2(QFile::exists(elsewhere.filePath("kept")), qPrintable(path));
        }
    }

    void namesFilesAtRandom()
    {
        const QRegularExpression form("^\\d{18}\\.[a-z0-9]{8}\\.[a-z0-9]{3}\\.png$");
        const QString name = Tovrin::Utility::GetRandomFileName();
        QVERIFY2(form.match(name).hasMatch(), qPrintable(name));
        QVERIFY(name != Tovrin::Utility::GetRandomFileName());
    }

    void readsNumbersUntilTheEnd()
    {
        // Numbers are stored with the lowest byte first: fe ff ff ff is -2, and 01 80 is 0x8001.
        // ReadInt() then finds 2 bytes instead of 4 and throws. These are used up by the attempt,
        // so ReadUShort() throws as well.
        QByteArray bytes = QByteArray::fromHex("feffffff"
                                               "0180"
                                               "0102");
        QBuffer stream(&bytes);
        QVERIFY(stream.open(QIODevice::ReadOnly));
        QCOMPARE(ByteArray::ReadInt(stream), -2);
        QCOMPARE(ByteArray::ReadUShort(stream), quint16(0x8001));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, ByteArray::ReadInt(stream));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, ByteArray::ReadUShort(stream));
    }

    void runsTasksAtOnce()
    {
        QStringList steps;
        // The list is passed as a parameter because a coroutine keeps its parameters, whereas
        // captures live in the lambda object.
        const auto inner = [](QStringList *steps) -> Task {
            co_await seconds(5);
            *steps << "inner";
        };
        const auto outer = [](QStringList *steps, Task inner) -> Task {
            co_await seconds(1);
            co_await std::move(inner);
            *steps << "outer";
        };
        // Returns only after the outer task and the inner one it awaits have ended, so the steps
        // can be compared right away.
        Tovrin::Utility::RunCoroutine(outer(&steps, inner(&steps)));
        QCOMPARE(steps, QStringList({"inner", "outer"}));
    }

    void waitsForThreads()
    {
        Clock::stepByHand(true);
        QSemaphore end;
        // The thread blocks until the semaphore is released, so the task that waits for it can't
        // end at the first step.
        const std::unique_ptr<QThread> thread(QThread::create([&] { end.acquire(); }));
        thread->start();
        const TaskHandle wait = TaskHost::Instance()->start(Tovrin::Utility::WaitThread(thread.get()));
        Clock::step();
        QVERIFY(wait.running());
        end.release();
        // With the thread certainly over, one step must be enough for the task to notice.
        thread->wait();
        Clock::step();
        QVERIFY(wait.finished());
        // Without a thread the task ends within start(), before any step.
        QVERIFY(TaskHost::Instance()->start(Tovrin::Utility::WaitThread(nullptr)).finished());
    }
};

QTEST_MAIN(tst_Tools)
#include "tst_Tools.moc"
