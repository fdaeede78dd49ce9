/*
 * Runs ServerCommunicator requests against a local WebServer and checks the form that arrives, how
 * often and how late it is repeated, and the flags the request leaves behind. One catch-all
 * handler, set up before the first test, records each request that reaches it and replies with
 * m_answer and m_headers. A test sets these replies or calls misbehave() first, then run() starts
 * Request() as a task and waits for its end, and only then are the records read. The tests share
 * one server and the static sign-in state, which is why cleanup() puts back the server, the
 * records and community 12.
 */
#include "core/net/ServerCommunicator.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"
#include "platform/data/WholeFile.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QtTest>

using namespace Tovrin;

class tst_ServerCommunicator : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // Comes before the first use of UserSettingInstance(), so that settings files belong to
        // the temporary folder.
        SettingFile::LocalDataPath = m_folder.path();
        OAuthController::homeType = OAuthController::AST;
        OAuthController::UserSettingInstance().AST_COMs = {{12, "A"}, {0, "Company"}};
        OAuthController::SetCOMID(12);
        m_server.Post("/.*", [this](const auto &request, auto &response, const auto &content) {
            // The lock lets one handler call append at a time, so a form and its time have the
            // same index in both lists.
            const std::lock_guard lock(m_lock);
            m_forms.push_back(SentForm::read(request, content));
            // The times count from the start() in aBusyServerIsAskedLater, the one test that reads
            // them.
            m_times << m_since.elapsed();
            response.headers.insert(m_headers.begin(), m_headers.end());
            response.set_content(m_answer, "application/json; charset=utf-8");
        });
        m_server.open();
    }

    // Qt runs this after each data row too, so every row begins with empty records and "{}" as the
    // answer.
    void cleanup()
    {
        m_server.behave();
        m_forms.clear();
        m_times.clear();
        m_headers.clear();
        m_answer = "{}";
        OAuthController::SetCOMID(12);
    }

    // comid and company_id come first, then the added fields in their order. A null QString is
    // left out but an empty one is sent, and the caller's own comid=7 follows the first comid
    // instead of replacing it. The company is sent as 0 with community 12, and as the user's
    // company 3 with community 0.
    void formBeginsWithTheCommunity()
    {
        ServerCommunicator communicator("v1/a b", m_server.address() + "rsc/index.php?r=");
        // The space in the route is encoded as %20, while its slash and the base address stay as
        // they are.
        QCOMPARE(communicator.URL(), m_server.address() + "rsc/index.php?r=v1/a%20b");
        communicator.AddPostForm("table", "Equip");
        communicator.AddPostForm("comid", 7);
        communicator.AddPostForm("left out", QString());
        communicator.AddPostForm("empty", "");
        run(communicator);
        QVERIFY(communicator.Success && communicator.response);
        QCOMPARE(communicator.JsonOut.source_string, "{}");
        QCOMPARE(fields(), "comid=12 company_id=0 table=Equip comid=7 empty=");

        OAuthController::SetCOMID(0);
        OAuthController::UserSettingInstance().User.company_id = 3;
        ServerCommunicator company("", m_server.address());
        run(company);
        QCOMPARE(fields(), "comid=0 company_id=3");
    }

    // With times -1 every request is misanswered; with 2 the third one gets the JSON. A request
    // that stays without a usable reply is sent 3 times in all.
    void failures_data()
    {
        QTest::addColumn<bool>("drop");
        QTest::addColumn<int>("status");
        QTest::addColumn<int>("times");
        QTest::addColumn<std::string>("answer");
        QTest::addColumn<int>("sent");
        QTest::addColumn<bool>("success");
        QTest::addColumn<bool>("response");
        const std::string fine = "{\"a\":1}";
        QTest::newRow("closed unanswered") << true << 0 << -1 << fine << 3 << false << false;
        QTest::newRow("refused") << false << 500 << -1 << fine << 3 << false << false;
        QTest::newRow("refused twice") << false << 500 << 2 << fine << 3 << true << true;
        // None of these is a JSON object from its first character to its end. They did arrive, so
        // response is set and nothing is repeated, but Success stays false.
        for (const std::string unreadable : {"<!DOCTYPE html>", "\n{}", "[1]", "{\"a\":", ""})
            QTest::newRow(("answer '" + unreadable + '\'').c_str())
                << false << 0 << -1 << unreadable << 1 << false << true;
    }

    void failures()
    {
        QFETCH(bool, drop);
        QFETCH(int, status);
        QFETCH(int, times);
        QFETCH(std::string, answer);
        m_answer = answer;
        m_server.misbehave({.path = "/", .times = times, .status = status, .drop = drop});
        // ignoreMessage() also fails the test if the warning doesn't come, so this checks that a
        // refusal is logged.
        if (status > 0)
            QTest::ignoreMessage(QtWarningMsg, QRegularExpression("status 500$"));
        ServerCommunicator communicator("route", m_server.address());
        run(communicator);
        // A further attempt that shouldn't happen gets 50 ms to arrive before the forms are
        // counted.
        QTest::qWait(50);
        QTEST(int(m_forms.size()), "sent");
        QTEST(communicator.Success, "success");
        QTEST(bool(communicator.response), "response");
    }

    // A row with n pauses expects n + 1 requests. Without Retry-After the pause doubles from 1000
    // to 2000 ms. For a Retry-After that is a time, the pause is its distance from the server's
    // Date header, here 10:00:00 - 09:59:59 = 1 s, so the local clock doesn't matter.
    void aBusyServerIsAskedLater_data()
    {
        QTest::addColumn<int>("status");
        QTest::addColumn<httplib::Headers>("headers");
        QTest::addColumn<QList<int>>("pauses"); // at least, in ms
        using Headers = httplib::Headers;
        QTest::newRow("busy") << 503 << Headers() << QList{1000, 2000};
        QTest::newRow("too many requests") << 429 << Headers{{"Retry-After", "0"}} << QList{0, 0};
        QTest::newRow("until a time") << 503
                                      << Headers{{"Date", "Wed, 30 Dec 2026 09:59:59 GMT"},
                                                 {"Retry-After", "Wed, 30 Dec 2026 10:00:00 GMT"}}
                                      << QList{1000, 1000};
        // A wait of 6 s isn't accepted: the empty list means that the first request is also the
        // last.
        QTest::newRow("for too long") << 503 << Headers{{"Retry-After", "6"}} << QList<int>();
        QTest::newRow("too large") << 413 << Headers() << QList<int>();
    }
    void aBusyServerIsAskedLater()
    {
        QFETCH(int, status);
        QFETCH(httplib::Headers, headers);
        QFETCH(QList<int>, pauses);
        m_headers = headers;
        m_server.misbehave({.path = "/", .status = status});
        ServerCommunicator communicator("route", m_server.address());
        m_since.start();
        run(communicator);
        const qint64 end = m_since.elapsed();
        QVERIFY(!communicator.Success);
        QCOMPARE(communicator.IsTooLarge, status == 413);
        QCOMPARE(m_times.size(), pauses.size() + 1);
        for (qsizetype i = 0; i < pauses.size(); ++i)
            QVERIFY2(m_times[i + 1] - m_times[i] >= pauses[i], qPrintable(QString::number(m_times[i + 1])));
        QVERIFY(end - m_times.last() < 1000); // no pause after the last attempt
    }

    // A server that restarts closes its connections, and then can't be reached for a moment.
    void aServerRestarts()
    {
        // Plays the process that goes down. It stops listening at the first connection and aborts
        // that connection as soon as bytes of the request arrive.
        QTcpServer old;
        QVERIFY(old.listen(QHostAddress::LocalHost));
        const int port = old.serverPort();
        std::unique_ptr<WebServer> restarted;
        connect(&old, &QTcpServer::newConnection, &old, [&] {
            QTcpSocket *connection = old.nextPendingConnection();
            old.close();
            connect(connection, &QTcpSocket::readyRead, connection, &QTcpSocket::abort);
        });
        // The new server takes the same port half a second later, so Success needs an attempt
        // after that moment.
        QTimer::singleShot(500, &old, [&] {
            restarted = std::make_unique<WebServer>(port);
            restarted->Post("/.*",
                            [](const auto &, auto &response) { response.set_content("{}", "text/json"); });
            restarted->open();
        });
        ServerCommunicator communicator("route", QString("http://127.0.0.1:%1/").arg(port));
        run(communicator);
        QVERIFY(communicator.Success);
    }

    // The user changes the community, or signs out, while a request is pending that must be repeated.
    void requestIsntRepeatedAfterASignOut()
    {
        // The first attempt gets status 500 and the sign-in changes before the repeat. After a
        // change of community the second form still carries comid=12, the one the request began
        // with; after a change of account there is no second form.
        for (const bool signsOut : {false, true}) {
            m_forms.clear();
            m_server.misbehave({.path = "/", .times = 1, .status = 500});
            ServerCommunicator communicator("route", m_server.address());
            // Not started with run(), which would return only after the request's end, too late
            // for the change.
            const TaskHandle task = TaskHost::Instance()->start(communicator.Request());
            if (signsOut)
                OAuthController::UserSettingInstance().User.account = "chen.zhihao";
            else
                OAuthController::SetCOMID(0);
            QTRY_VERIFY(!task.running());
            QCOMPARE(fields(), "comid=12 company_id=0");
            QCOMPARE(m_forms.size(), signsOut ? 1u : 2u);
            // The next round needs community 12 again, and cleanup() runs only after both rounds.
            OAuthController::SetCOMID(12);
        }
    }

    void requestIsntRepeatedAfterATimeout()
    {
        MainSetting::SilentSeconds = 0.1;
        m_server.misbehave({.path = "/", .silent = true});
        ServerCommunicator communicator("route", m_server.address());
        run(communicator);
        // Put back before the checks, because a failed check leaves the function at once.
        MainSetting::SilentSeconds = 60;
        QVERIFY(communicator.NoServer && !communicator.Success);
        QCOMPARE(m_forms.size(), 1u);
    }

    // Files come first in the form, followed by company_id and comid, in the opposite order to a
    // form without files. A file that doesn't exist is skipped and the rest is sent.
    void photosAreSentWithTheForm()
    {
        const QString photo = m_folder.filePath("門.png");
        QVERIFY(WholeFile::write(photo, "photo"));
        ServerCommunicator communicator("v1/image", m_server.address());
        communicator.AddFile("image", photo);
        communicator.AddFile("image", m_folder.filePath("deleted.png"));
        communicator.AddFile("thumb", "t.png", "small");
        run(communicator);
        QCOMPARE(fields(), "image=photo:門.png thumb=small:t.png company_id=0 comid=12");

        // The form isn't sent if a file can't be read, in this case because the path is that of a folder.
        ServerCommunicator broken("v1/image", m_server.address());
        broken.AddFile("image", m_folder.path());
        run(broken);
        QVERIFY(!broken.Success);
        // The one form is that of the first communicator.
        QCOMPARE(m_forms.size(), 1u);
    }

private:
    // QTRY_VERIFY_WITH_TIMEOUT processes events while it waits; aServerRestarts needs this for its
    // timer and its old server. The 30 s leave room for the pauses between attempts.
    void run(ServerCommunicator &communicator)
    {
        const TaskHandle task = TaskHost::Instance()->start(communicator.Request());
        QTRY_VERIFY_WITH_TIMEOUT(!task.running(), 30'000);
    }

    // Writes the last form as text, a file as name=content:file name, such as "thumb=small:t.png".
    // At least one form must have been recorded.
    QString fields() const
    {
        QStringList texts;
        for (const SentForm::Field &field : m_forms.back().fields)
            texts << QString::fromStdString(field.name + '=' + field.value +
                                            (field.file.empty() ? "" : ':' + field.file));
        return texts.join(' ');
    }

    QTemporaryDir m_folder;
    std::mutex m_lock;
    // Refused, dropped and silently ignored requests are recorded here too, so the size is the
    // number of attempts that arrived.
    std::vector<SentForm> m_forms;
    QElapsedTimer m_since;
    QList<qint64> m_times; // of the requests
    httplib::Headers m_headers;
    std::string m_answer = "{}";
    WebServer m_server; // destroyed before the members that its handlers use
};

QTEST_MAIN(tst_ServerCommunicator)
#include "tst_ServerCommunicator.moc"
