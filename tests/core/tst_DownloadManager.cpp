/*
 * Downloads from a local web server that can be told to answer late, slowly, partly or with an
 * error. start() creates a download and notes its end in m_events; the tests wait for these events
 * and then look at the files in a temporary folder. The queue and the timeout are static, so
 * cleanup() resets the timeout and checks that no download is left over from one test to the next.
 */
#include "core/net/DownloadManager.h"

#include "practice/WebServer.h"

#include <QTemporaryDir>
#include <QtTest>

using Tovrin::DownloadManager;

class tst_DownloadManager : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_server.Get("/.*", [](const auto &request, auto &response) {
            // The answer starts with its own path, which shows where a file came from and sets its
            // size: "/models/b" has 9 characters, so 100'009 bytes arrive.
            response.set_content(request.path + std::string(100'000, 'x'), "image/png");
        });
        m_server.open();
    }

    void cleanup()
    {
        m_server.behave();
        m_events.clear();
        DownloadManager::Timeout = 10;
        // Each test has to wait for its downloads or dispose of them, otherwise it fails here.
        QVERIFY(DownloadManager::DownloadingList.isEmpty() && DownloadManager::WaitingList.isEmpty());
    }

    void threeRunAtOnce()
    {
        m_server.misbehave({.delay = 0.1});
        QList<DownloadManager::Ptr> downloads;
        for (const char *name : {"a", "b", "c", "d", "e"})
            downloads << start(QString("models\\") + name, name);
        QCOMPARE(DownloadManager::DownloadingList.size(), 3);
        // Exist() finds running downloads such as "a" as well as waiting ones such as "e". Once a
        // download is done, it no longer counts.
        QVERIFY(DownloadManager::Exist(path("a")) && DownloadManager::Exist(path("e")));
        downloads[4]->StartDownloadNow(); // starts "e" before "d", beyond the limit of three
        QCOMPARE(DownloadManager::DownloadingList.size(), 4);
        QCOMPARE(downloads[3]->DownloadStatus, DownloadManager::Waiting);
        QTRY_COMPARE(m_events.size(), 5);
        QCOMPARE(m_events.last(), "d done");
        QVERIFY(!DownloadManager::Exist(path("d")));
        // The backslash of the remote path has reached the server as a slash.
        QVERIFY(contents("b").startsWith("/models/b"));
        QCOMPARE(downloads[1]->Progress, 100'009);
        QCOMPARE(downloads[1]->contentLength, 100'009);
    }

    void failures_data()
    {
        QTest::addColumn<int>("status");
        QTest::addColumn<int>("cutAfter");
        QTest::addColumn<double>("delay");
        QTest::addColumn<QString>("message");
        // In these rows, a status of 0 and a cutAfter of -1 stand for an answer without that
        // fault.
        QTest::newRow("not found") << 404 << -1 << 0. << "Request Finished with Error! No Exception";
        QTest::newRow("cut") << 0 << 50'000 << 0.
                             << "Request Finished with Error! "; // followed by one of two texts from Qt
        QTest::newRow("silent") << 0 << -1 << 0.4 << "Processing the request Timed Out!";
    }

    void failures()
    {
        QFETCH(int, status);
        QFETCH(int, cutAfter);
        QFETCH(double, delay);
        // For the silent server, the timeout of 0.2 s ends before its answer after 0.4 s. The
        // other rows get 10 s, so that they fail for their own reason.
        DownloadManager::Timeout = delay > 0 ? 0.2 : 10;
        m_server.misbehave({.path = "new", .delay = delay, .status = status, .cutAfter = cutAfter});
        const auto download = start("new", "new");
        QTRY_COMPARE(m_events, QStringList({"new failed"}));
        QFETCH(QString, message);
        QVERIFY2(download->ErrorMessage.startsWith(message), qPrintable(download->ErrorMessage));
        QCOMPARE(download->DownloadStatus, DownloadManager::Error);
        QVERIFY(!QFile::exists(path("new")));
    }

    void slowDownloadDoesntTimeOut()
    {
        // Shorter than the whole download, so the test only passes if the timeout doesn't limit
        // the total time while data keeps coming.
        DownloadManager::Timeout = 0.7;
        m_server.misbehave({.bytesPerSecond = 80'000}); // the 100 KB take 1.25 s
        start("slow", "slow");
        QTRY_COMPARE(m_events, QStringList({"slow done"}));
        QCOMPARE(contents("slow").size(), 100'005);
    }

    // A download only appears at its path when it is complete. Until then, an older file stays there.
    void halfAFileNeverLiesAtThePath()
    {
        // At this speed the file takes half a second, which leaves time to see it unfinished.
        // `times` limits this to one request, so the second download of "big" runs normally.
        m_server.misbehave({.path = "big", .times = 1, .bytesPerSecond = 200'000});
        const auto first = start("big", "big");
        QTRY_VERIFY(first->Progress > 0);
        QVERIFY(!QFile::exists(path("big")));
        // Disposing of a running download raises OnError at once; the event is expected without
        // waiting.
        first->Dispose();
        QCOMPARE(m_events, QStringList({"big failed"}));
        QCOMPARE(first->ErrorMessage, "Cancelled");
        QCOMPARE(first->DownloadStatus, DownloadManager::Disposed);
        // The pattern also finds leftovers whose names merely begin with "big", such as a partial
        // file beside the path.
        QVERIFY(QDir(m_folder.path()).entryList({"big*"}).isEmpty());

        start("big", "big");
        QTRY_COMPARE(m_events.size(), 2);
        m_server.misbehave({.path = "other", .bytesPerSecond = 200'000});
        // Another remote file for the same local path: its content would begin with "/other", so
        // "/big" proves that the older file is still there.
        const auto second = start("other", "big");
        QTRY_VERIFY(second->Progress > 0);
        QVERIFY(contents("big").startsWith("/big"));
        second->Dispose();
        QVERIFY(contents("big").startsWith("/big"));
    }

    void disposingAWaitingOneIsSilent()
    {
        for (const char *name : {"a", "b", "c"})
            start(name, name);
        // Three downloads are running, so "d" is still waiting. Unlike a running one it raises no
        // event, and the count stays at three.
        start("d", "d")->Dispose();
        QVERIFY(!DownloadManager::Exist(path("d")));
        QTRY_COMPARE(m_events.size(), 3);
    }

    void theSmallestPriorityComesFirst()
    {
        QList<DownloadManager::Ptr> downloads;
        for (const auto &[name, priority] : {std::pair("a", 0), {"b", 0}, {"c", 0}, {"d", 5}, {"e", 1}}) {
            downloads << start(name, name);
            // Set after the download has been queued, so the order only changes with
            // SortByPriority(). "a", "b" and "c" run already; of the waiting ones, "e" (1) moves
            // ahead of "d" (5).
            downloads.last()->Priority = priority;
        }
        QVERIFY(downloads[3]->CompareTo(*downloads[4]) > 0 && downloads[4]->CompareTo(*downloads[3]) < 0);
        QCOMPARE(downloads[0]->CompareTo(*downloads[1]), 0);
        DownloadManager::SortByPriority();
        QCOMPARE(DownloadManager::WaitingList, QList({downloads[4], downloads[3]}));
        QTRY_COMPARE(m_events.size(), 5);
    }

    void aCopyHasTheSameListeners()
    {
        const auto download = start("a", "a");
        const auto copy = download->Clone();
        QCOMPARE(copy->RemoteFilePath + copy->LocalPath, download->RemoteFilePath + download->LocalPath);
        copy->StartDownloadNow(); // has no effect, because the copy isn't queued
        QTRY_COMPARE(m_events, QStringList({"a done"}));
        // The copy never runs, so its event is raised by hand. The listener that was added to the
        // original notes "a done" a second time.
        copy->OnFinish.raise(*copy);
        QCOMPARE(m_events.size(), 2);
    }

private:
    DownloadManager::Ptr start(const QString &remote, const QString &local)
    {
        // Create() already starts or queues the download. The listeners follow afterwards, so the
        // result must arrive later through the event loop and not within this call.
        const auto download = DownloadManager::Create(m_server.address() + remote, path(local));
        download->OnFinish.add([this, local](auto &) { m_events << local + " done"; });
        download->OnError.add([this, local](auto &) { m_events << local + " failed"; });
        return download;
    }

    QString path(const QString &name) const { return m_folder.filePath(name); }

    QByteArray contents(const QString &name) const
    {
        QFile file(path(name));
        // A file that can't be opened reads as empty, so a comparison with its expected beginning
        // fails.
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }

    QTemporaryDir m_folder;
    QStringList m_events;
    WebServer m_server;
};

QTEST_MAIN(tst_DownloadManager)
#include "tst_DownloadManager.moc"
