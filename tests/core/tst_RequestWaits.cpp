/*
 * Checks how the waiting tasks treat a server that answers only after 1.3 seconds. Each test runs
 * a task to its end and then looks at the state of the request. WWWTimeout is set in shared
 * settings, so a value stays for the tests that follow.
 */
#include "planned/core/RequestWaits.h"

#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "practice/WebServer.h"

#include <QTemporaryDir>
#include <QtTest>

using namespace Tovrin;

class tst_RequestWaits : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        SettingFile::LocalDataPath = m_folder.path();
        m_server.Get("/slow",
                     [](const auto &, auto &response) { response.set_content("done", "text/plain"); });
        m_server.misbehave({.path = "slow", .delay = 1.3});
        m_server.open();
    }

    void aRequestGoesOnAfterTheWait()
    {
        SettingFile::Setting<MainSetting>().WWWTimeout = 0.1f;
        const HttpReplyPtr reply = HttpClient::send({.url = m_server.address() + "slow"});
        // This wait gives up before the answer but leaves the request alone, so a second wait can
        // still collect the body.
        run(Utility::WaitWWW(reply));
        QCOMPARE(reply->state(), HttpReply::Running);
        run(Utility::WaitWWW_Sendfile(reply));
        QCOMPARE(reply->body(), "done");
        run(Utility::WaitWWW(HttpReplyPtr()));
    }

    void uploadTimesOut()
    {
        SettingFile::Setting<MainSetting>().WWWTimeout = 1.9f; // counts as 1 s, because fractions are cut off
        HttpReplyPtr reply;
        QTest::ignoreMessage(QtCriticalMsg, QRegularExpression("Timed Out"));
        // 1 s is shorter than the delay of 1.3 s, while the uncut 1.9 s would have let the answer
        // through.
        run(send({.url = m_server.address() + "slow"}, &reply));
        QCOMPARE(reply->state(), HttpReply::TimedOut);
    }

    void aDownloadEnds()
    {
        const auto download = DownloadManager::Create(m_server.address() + "slow", m_folder.filePath("a"));
        run(Utility::WaitDownloadManager(download));
        QCOMPARE(download->DownloadStatus, DownloadManager::Success);
    }

private:
    // The task writes through the pointer when it ends, so the caller's variable has to live until
    // then.
    static Task send(HttpRequest request, HttpReplyPtr *reply)
    {
        *reply = co_await Utility::WaitWWW(request);
    }
    static void run(Task task)
    {
        // QTRY_VERIFY keeps the event loop turning while the task runs. On failure it returns only
        // from run, so the calling test goes on.
        const TaskHandle handle = TaskHost::Instance()->start(std::move(task));
        QTRY_VERIFY(!handle.running());
    }

    QTemporaryDir m_folder;
    WebServer m_server;
};

QTEST_MAIN(tst_RequestWaits)
#include "tst_RequestWaits.moc"
