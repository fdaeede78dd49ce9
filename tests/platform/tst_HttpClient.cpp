/*
 * Tests HttpClient against servers within the test program. The handlers of WebServer note
 * requests in m_seen, and misbehave() makes it slow, silent or faulty for chosen paths. A test
 * sends requests, lets the event loop run until the replies have ended, and compares their state
 * with what the server has seen. Where the connection itself matters, KeepAliveServer or a plain
 * socket takes the place of WebServer. cleanup() resets the server, the requests seen and the
 * cookies, so tests don't depend on their order.
 */
#include "platform/net/HttpClient.h"

#include "platform/net/Retries.h"
#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QtTest>

#include <atomic>
#include <csignal>
#include <sys/resource.h>

namespace {

// A copy of what a request contained, because httplib's own object doesn't outlive the handler.
struct Seen {
    std::string method;
    std::string path;
    httplib::Headers headers;
    SentForm form;
};

QByteArray contents(const QString &path)
{
    QFile file(path);
    // The text tells a missing file from an empty one.
    return file.open(QIODevice::ReadOnly) ? file.readAll() : "no file";
}

// Sets done when the reply has ended or after atMost seconds, whichever comes first. The reply is
// passed by value, so that the coroutine keeps it alive while it is suspended. What done points to
// must outlive the task.
Task waitFor(HttpReplyPtr reply, double atMost, bool *done)
{
    co_await reply->end(atMost);
    *done = true;
}

// A task that has no request of its own but waits for another task, for the tests of attend().
Task waitFor(TaskHandle task) { co_await task; }

// The result stays empty until attend() returns, so a test can tell "still waiting" from false.
Task attend(TaskHandle task, std::optional<bool> *attended) { *attended = co_await HttpClient::attend(task); }

// Sends the request up to the given number of times, as long as Retries allows another attempt.
// Any pause that Retries makes in between is part of this task.
Task repeat(HttpRequest request, int times, bool *done)
{
    Retries retries;
    bool goesOn = true;
    for (int i = 0; i < times && goesOn; ++i) {
        const HttpReplyPtr reply = HttpClient::send(request);
        co_await reply->end();
        goesOn = co_await retries.another(reply);
    }
    *done = true;
}

// Keeps connections open, although requests ask to close them.
class KeepAliveServer : QTcpServer {
public:
    using Answered = std::function<void(const QByteArray &number, QTcpSocket *)>;

    // Answers forms with the field "number".
    explicit KeepAliveServer(Answered answered) : m_answered(std::move(answered))
    {
        // Without a port, the system picks a free one, which url() then reports.
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] { serve(nextPendingConnection()); });
    }

    QUrl url() const { return "http://127.0.0.1:" + QString::number(serverPort()); }

private:
    void serve(QTcpSocket *socket)
    {
        connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
        connect(socket, &QTcpSocket::readyRead, socket, [this, socket] {
            // A request may arrive in pieces. peek() leaves the bytes in the socket, so that the
            // next signal sees the request from its start, until the body with the number has
            // begun.
            if (!socket->peek(socket->bytesAvailable()).contains("\r\n\r\nnumber="))
                return;
            // The number is what follows the last "=", so the form may have no other field after
            // it.
            const QByteArray number = socket->readAll().split('=').last();
            // The response doesn't announce a closed connection, and the socket stays open. A
            // client could therefore use it for its next request.
            socket->write("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n{}");
            m_answered(number, socket);
        });
    }

    Answered m_answered;
};

// Shortens the patience of HttpClient for one test. The destructor restores 8 seconds even if a
// failed check leaves the test early. A copy would restore them too soon, so copying is disabled.
struct Patience {
    explicit Patience(double seconds) { HttpClient::patience = seconds; }
    ~Patience() { HttpClient::patience = 8; }
    Q_DISABLE_COPY_MOVE(Patience)
};

} // namespace

class tst_HttpClient : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // Handlers run on threads of the server, hence the lock. The handlers below keep copies of
        // this lambda, since it is local to initTestCase().
        const auto seen = [this](const httplib::Request &request, SentForm form = {}) {
            const std::lock_guard lock(m_lock);
            m_seen.push_back({request.method, request.path, request.headers, std::move(form)});
        };
        const auto answer = [seen](const auto &request, auto &response, const auto &content) {
            seen(request, SentForm::read(request, content));
            response.set_content("{}", "application/json; charset=utf-8");
        };
        m_server.Post("/form", answer);
        m_server.Patch("/form", answer);
        m_server.Get("/file", [seen](const auto &request, auto &response) {
            seen(request);
            response.set_content(std::string(300'000, 'x'), "image/png");
        });
        m_server.Get("/login", [](const auto &, auto &response) {
            response.set_header("Set-Cookie", "session=7; path=/");
        });
        // The path contains the status and the target: "moved/307//form" redirects to "/form" with
        // status 307. The target may also be a complete address of another server.
        m_server.Post(
            R"(/moved/(\d+)/(.*))", [seen](const auto &request, auto &response, const auto &content) {
                seen(request, SentForm::read(request, content));
                response.set_redirect(request.matches[2].str(), std::stoi(request.matches[1].str()));
            });
        m_server.Get("/to-file", [](const auto &, auto &response) { response.set_redirect("file"); });
        m_server.Get("/round", [seen](const auto &request, auto &response) {
            seen(request);
            response.set_redirect("round");
        });
        m_server.Get("/endless", [](const auto &, auto &response) {
            // Sends 1 MB at a time without ever finishing. It ends when write() fails because the
            // client has closed the connection.
            response.set_chunked_content_provider("image/png", [](size_t, httplib::DataSink &sink) {
                static const std::string much(1024 * 1024, 'x');
                return sink.write(much.data(), much.size());
            });
        });
        m_server.Get("/busy", [this](const auto &, auto &) {
            // Counts the handlers that are running and keeps the highest count. The 200 ms make
            // simultaneous requests overlap.
            m_most = std::max<int>(m_most, ++m_busy);
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
            --m_busy;
        });
        m_server.open();
    }

    void cleanup()
    {
        // Done here and not at the end of the tests, because a failed check leaves a test early.
        m_server.behave();
        m_seen.clear();
        HttpClient::clearCookies();
    }

    void theOrderOfForms_data()
    {
        QTest::addColumn<QString>("value");
        QTest::addColumn<bool>("file");
        QTest::addColumn<QString>("order"); // in parts: files, long values, others, and the community
        QTest::newRow("short") << "a&b=c +%20\n中" << false << "comid z a z";
        // The limit counts UTF-16 units, not bytes: these 256 characters are 768 bytes in UTF-8
        // and still count as short.
        QTest::newRow("256 characters") << QString(256, u'中') << false << "comid z a z";
        // One character more, and the form is sent in parts: the long value first and the
        // community last. The two fields "z" keep their order.
        QTest::newRow("257 characters") << QString(257, u'中') << false << "a z z comid";
        QTest::newRow("with a file") << "" << true << "photo z a z comid";
        QTest::newRow("with a file and 257 characters") << QString(257, u'中') << true << "photo a z z comid";
    }

    void theOrderOfForms()
    {
        QFETCH(QString, value);
        QFETCH(bool, file);
        HttpRequest request{.method = "POST", .url = at("form")};
        request.headers = {{"X-Key", "k"}};
        request.fields = {{"comid", "27"}, {"z", "1"}, {"a", value}, {"z", "2"}};
        // The size is given because the text starts with a null byte. The line break and the
        // hyphens resemble a boundary between parts and must arrive unchanged.
        const QByteArray photo("\0\r\n--\xff", 6);
        if (file)
            request.files = {{"photo", "門 \"1\".png", photo}};
        QVERIFY(get(request)->succeeded());

        const Seen &seen = m_seen.at(0);
        QCOMPARE(seen.form.inParts, file || value.size() > 256);
        QCOMPARE(seen.headers.find("X-Key")->second, "k");
        QStringList order;
        QMap<QString, QByteArray> values;
        for (const SentForm::Field &field : seen.form.fields) {
            order << QString::fromStdString(field.name);
            // Values with the same name are joined, so "12" for "z" proves that both arrived, in
            // this order.
            values[order.last()] += QByteArray::fromStdString(field.value);
        }
        QTEST(order.join(' '), "order");
        QCOMPARE(values["a"], value.toUtf8());
        QCOMPARE(values["z"], "12");
        if (file) {
            // Quotation marks would end the file name in the header, so they arrive as %22, while
            // the Chinese letter stays as it is.
            QCOMPARE(seen.form.fields[0].file, "門 %221%22.png");
            QCOMPARE(values["photo"], photo);
        }
    }

    // HttpClient doesn't repeat failed requests, although Qt Network does so by default.
    void aRequestIsSentOnce()
    {
        m_server.misbehave({.path = "form", .drop = true});
        m_server.misbehave({.path = "file", .drop = true});
        const HttpReplyPtr post = get({.method = "POST", .url = at("form"), .fields = {{"a", "b"}}});
        const HttpReplyPtr patch = get({.method = "PATCH", .url = at("form")});
        const HttpReplyPtr read = get({.url = at("file")});
        for (const HttpReplyPtr &reply : {post, patch, read}) {
            QCOMPARE(reply->state(), HttpReply::Failed);
            QVERIFY(!reply->error().isEmpty());
        }
        // Gives repeated requests time to arrive. The server notes a request even if it drops the
        // connection, so three entries mean one for each request.
        QTest::qWait(100);
        QCOMPARE(m_seen.size(), 3u);
    }

    // The server closes each connection up to 2 ms after its response, without announcing it. Every request
    // still gets its response, and forms arrive exactly once.
    void closedConnectionsLoseNothing()
    {
        // Every tenth request (0, 10, 20...) is a form that isn't read-only, 300 in all. The
        // others may be repeated.
        constexpr int requests = 3000, interval = 10; // between forms
        QMap<int, int> arrived;
        KeepAliveServer server([&](const QByteArray &number, QTcpSocket *socket) {
            ++arrived[number.toInt()];
            // The count modulo 3 gives delays of 0, 1 and 2 ms in turn, so connections close
            // before, while or after the next request is sent.
            QTimer::singleShot(arrived.size() % 3, socket, [socket] { socket->disconnectFromHost(); });
        });
        for (int i = 0; i < requests; ++i) {
            const HttpReplyPtr reply = HttpClient::send({.method = "POST",
                                                         .url = server.url(),
                                                         .fields = {{"number", QString::number(i)}},
                                                         .isReadOnly = i % interval != 0});
            // This loop is faster than QTRY_VERIFY, which pauses between its checks.
            while (reply->state() <= HttpReply::Running)
                QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
            // Ends the threads of previous replies.
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            QVERIFY2(reply->succeeded(), qPrintable(reply->error()));
        }
        // Each number arrived at least once. Exactly once is required below only for those that
        // aren't read-only.
        QCOMPARE(arrived.size(), requests);
        for (int i = 0; i < requests; i += interval)
            QCOMPARE(arrived[i], 1);
    }

    void everyRequestHasAConnectionOfItsOwn()
    {
        // The client's port identifies the connection. Six ports for six requests mean that none
        // was reused, although the server left them open.
        QSet<quint16> ports;
        KeepAliveServer server([&](const QByteArray &, QTcpSocket *socket) { ports << socket->peerPort(); });
        HttpRequest request{.method = "POST", .url = server.url(), .fields = {{"number", "1"}}};
        const auto send = [&](bool isReadOnly) {
            request.isReadOnly = isReadOnly;
            QVERIFY(get(request)->succeeded());
        };
        for (const bool isReadOnly : {true, true, false, true, false, true})
            send(isReadOnly);
        QCOMPARE(ports.size(), 6);
    }

    void endlessResponseIsAborted()
    {
        // The first round keeps the response in memory, the second writes it to a file. Neither
        // may leave a part of it behind.
        const QTemporaryDir folder;
        for (const QString &path : {QString(), folder.filePath("door.png")}) {
            const HttpReplyPtr reply = get({.url = at("endless"), .path = path});
            QCOMPARE(reply->state(), HttpReply::Aborted);
            QVERIFY(reply->body().isEmpty());
        }
        QVERIFY(QDir(folder.path()).isEmpty());
    }

    void cookiesAreShared()
    {
        get({.url = at("login")});
        get({.url = at("file")});
        // The first entry is the request for the file, because the handler of /login notes
        // nothing.
        QCOMPARE(m_seen.at(0).headers.find("Cookie")->second, "session=7");
        HttpClient::clearCookies();
        get({.url = at("file")});
        QCOMPARE(m_seen.at(1).headers.count("Cookie"), 0u);

        // The cookies of a response that arrives after clearCookies() aren't sent for the next user.
        m_server.misbehave({.path = "/login", .times = 1, .delay = 0.1});
        const HttpReplyPtr late = HttpClient::send({.url = at("login")});
        // Time for the login to be sent before the cookies are cleared. Its response takes 100 ms
        // and comes after that.
        QTest::qWait(20);
        HttpClient::clearCookies();
        get({.url = at("file")});
        QTRY_VERIFY(late->succeeded());
        get({.url = at("file")});
        // Entry 2 was sent before the late response and entry 3 after it, so this one would carry
        // the cookie if it had been kept.
        QCOMPARE(m_seen.at(3).headers.count("Cookie"), 0u);
    }

    void redirects()
    {
        // Each redirect adds two entries to m_seen: 0 and 1 belong to this request, 2 and 3 to the
        // next. Status 302 turns the POST into a GET, while 307 repeats the method and the form.
        QCOMPARE(get({.method = "POST", .url = at("moved/302//file"), .fields = {{"a", "b"}}})->body().size(),
                 300'000);
        QCOMPARE(m_seen.at(1).method, "GET");
        get({.method = "POST", .url = at("moved/307//form"), .fields = {{"a", "b"}}});
        QCOMPARE(m_seen.at(3).method, "POST");
        QCOMPARE(m_seen.at(3).form.fields.at(0).value, "b");
        // A form may contain secrets, so a redirect never sends it to another server.
        const QString other = m_server.address().replace("127.0.0.1", "localhost");
        for (const QString status : {"307", "308"}) {
            m_seen.clear();
            const HttpReplyPtr stays = get({.method = "POST",
                                            .url = at("moved/" + status + '/' + other + "form"),
                                            .fields = {{"a", "b"}}});
            QCOMPARE(stays->status(), status.toInt());
            QVERIFY(!stays->succeeded());
            QCOMPARE(m_seen.size(), 1u);
        }
        // The token only belongs to the server that it was sent to.
        for (const QString &target : {QString("/"), other}) {
            m_seen.clear();
            QVERIFY(get({.method = "POST",
                         .url = at("moved/302/" + target + "file"),
                         .headers = {{"authorization", "Bearer token"}}})
                        ->succeeded());
            // The same redirect keeps the header for a target on the same server and drops it for
            // the other name.
            QCOMPARE(m_seen.at(1).headers.count("Authorization"), target == other ? 0u : 1u);
        }
        m_seen.clear();
        const HttpReplyPtr round = get({.url = at("round")});
        QCOMPARE(round->status(), 302);
        QVERIFY(!round->succeeded());
        // The first request and five redirects. After that, the client gives up and returns the
        // last redirect.
        QCOMPARE(m_seen.size(), 6u);
    }

    // A redirect is followed even if the caller has dropped the reply object.
    void redirectsAreFollowedWithoutAReplyObject()
    {
        // The test keeps no strong reference, so the pointer expires when HttpClient itself lets
        // go of the reply, after the redirect.
        const std::weak_ptr left =
            HttpClient::send({.method = "POST", .url = at("moved/307//form"), .fields = {{"a", "b"}}});
        QTRY_VERIFY(left.expired());
        QCOMPARE(m_seen.size(), 2u);
    }

    void atMostFiveConnectionsToAServer()
    {
        for (int i = 0; i < 5; ++i)
            HttpClient::send(question()); // requests that only read don't count
        QList<HttpReplyPtr> replies;
        for (int i = 0; i < 12; ++i)
            // The timeout doesn't include the time that a request waits in the queue.
            replies << HttpClient::send({.url = at("busy"), .silentSeconds = 0.5});
        // Checked before the event loop runs again: sending alone decides which requests start and
        // which wait.
        QCOMPARE(replies[4]->state(), HttpReply::Running);
        QCOMPARE(replies[5]->state(), HttpReply::Waiting);
        // A request aborted in the queue must not hold up those behind it. It leaves the list, so
        // the loop checks the other eleven. They run in groups of 5, 5 and 1, and the last ends
        // after about 600 ms, longer than its timeout of 500 ms.
        replies.takeAt(5)->abort();
        for (const HttpReplyPtr &reply : replies) {
            QTRY_VERIFY(reply->state() > HttpReply::Running);
            QVERIFY(reply->succeeded());
        }
        QCOMPARE(m_most.load(), 5);
    }

    void onlyStandstillTimesOut()
    {
        m_server.misbehave({.path = "file", .bytesPerSecond = 250'000}); // the 300 KB take 1.2 s
        // The download takes longer than 0.7 s in total, but data keeps arriving, and each piece
        // starts the time anew.
        QVERIFY(get({.url = at("file"), .silentSeconds = 0.7})->succeeded());
        m_server.behave();
        m_server.misbehave({.path = "f", .delay = 0.5});
        QCOMPARE(get({.url = at("file"), .silentSeconds = 0.2})->state(), HttpReply::TimedOut);
        // The response takes 0.5 s, more than connectSeconds, which therefore limits only the time
        // until the connection stands.
        const HttpReplyPtr connected =
            get({.method = "POST", .url = at("form"), .fields = {{"a", "b"}}, .connectSeconds = 0.4});
        QVERIFY(connected->succeeded());
    }

    // Stalled requests delay other requests to the same server only for a short time, and read-only requests
    // not at all.
    void stalledRequestsDontBlockOthers()
    {
        const Patience little(0.8);
        m_server.misbehave({.path = "stalled", .silent = true});
        QList<HttpReplyPtr> standing;
        for (int i = 0; i < 7; ++i)
            standing << HttpClient::send({.url = at("file?stalled"), .silentSeconds = 3});
        // Five silent requests occupy the connections, so the sixth waits. The read-only question
        // passes it and doesn't free a place for it.
        QCOMPARE(standing[5]->state(), HttpReply::Waiting);
        QVERIFY(get(question())->succeeded());
        QCOMPARE(standing[5]->state(), HttpReply::Waiting);
        QTRY_COMPARE(standing[6]->state(), HttpReply::Running);
        QVERIFY(get({.url = at("file")})->succeeded());
        for (const HttpReplyPtr &reply : standing)
            QTRY_COMPARE(reply->state(), HttpReply::TimedOut);
    }

    // HttpClient::hurry() only repeats read-only requests. The first response counts.
    void onlyReadOnlyRequestsAreRepeated()
    {
        const Patience little(0.8);
        const auto hurry = [] {
            // The first request must reach the server before it is repeated, because the
            // misbehaviour with .times = 1 applies to whichever arrives first.
            QTest::qWait(200);
            HttpClient::hurry();
        };
        // The first request never gets a response, so the reply can only succeed through the
        // repetition.
        m_server.misbehave({.path = "/form", .times = 1, .silent = true});
        HttpReplyPtr reply = HttpClient::send(question());
        hurry();
        QTRY_VERIFY(reply->succeeded());
        QCOMPARE(reply->body(), "{}");

        m_server.misbehave({.path = "/form", .times = 1, .delay = 0.5});
        // Now the first request is answered late and its repetition not at all. The reply must
        // still take the response of the first. With the two requests from above, the server has
        // seen four.
        m_server.misbehave({.path = "/form", .times = 1, .silent = true});
        reply = HttpClient::send(question());
        hurry();
        QTRY_VERIFY(reply->succeeded());
        QCOMPARE(m_seen.size(), 4u);

        m_server.misbehave({.path = "/form", .delay = 0.5});
        // The same form, but not read-only. One more entry, the fifth, shows that hurry() didn't
        // repeat it.
        HttpRequest record = question();
        record.isReadOnly = false;
        reply = HttpClient::send(record);
        hurry();
        QTRY_VERIFY(reply->succeeded());
        QCOMPARE(m_seen.size(), 5u);
    }

    // attend() stops waiting for a task if the task's own request makes no progress, whatever other requests
    // do.
    void patienceEndsBeforeTheRequest_data()
    {
        // "moves" adds a download beside the task, and "isLarge" makes the task's own request that
        // download. Only the latter may keep attend() waiting.
        QTest::addColumn<bool>("moves");
        QTest::addColumn<bool>("isLarge");
        QTest::newRow("silent") << false << false;
        QTest::newRow("silent beside another one that moves") << true << false;
        QTest::newRow("moves") << false << true;
    }
    void patienceEndsBeforeTheRequest()
    {
        QFETCH(bool, moves);
        QFETCH(bool, isLarge);
        const Patience little(0.8);
        const Ref<Node> owner = Node::create("owner");
        // Silent for 1.2 s, which is longer than the patience of 0.8 s but far below the 60 s that
        // the task itself waits.
        m_server.misbehave({.path = "/form", .delay = 1.2});
        m_server.misbehave({.path = "/file", .bytesPerSecond = 200'000}); // the 300 KB take 1.5 s
        const HttpReplyPtr other = moves ? HttpClient::send({.url = at("file")}) : nullptr;
        const HttpReplyPtr own = HttpClient::send(isLarge ? HttpRequest{.url = at("file")} : question());
        bool done = false;
        std::optional<bool> direct, behind;
        // The second task waits for the first, so attend() has to find the request behind a chain
        // of tasks as well.
        const TaskHandle task = Tasks::start(owner.get(), waitFor(own, 60, &done));
        const TaskHandle next = Tasks::start(owner.get(), waitFor(task));
        Tasks::start(owner.get(), attend(task, &direct));
        Tasks::start(owner.get(), attend(next, &behind));
        QTRY_VERIFY(direct && behind);
        // For a silent request, both return false while the task is still running. For the large
        // one, they return true after it is done.
        QVERIFY(*direct == isLarge && *behind == isLarge && done == isLarge);
        // The task writes to a local variable, so it has to finish before the test returns.
        QTRY_VERIFY(done);
        owner->destroyNow();
    }

    // Users don't wait longer for a busy server than for a silent one.
    void patienceWithABusyServer()
    {
        const Patience little(0.8);
        const Ref<Node> owner = Node::create("owner");
        // The server answers at once, but with an error that is worth another attempt. Such
        // answers must not count as progress: attend() gives up while repeat() is still busy.
        m_server.misbehave({.path = "/form", .status = 503});
        bool done = false;
        std::optional<bool> attended;
        const TaskHandle task = Tasks::start(owner.get(), repeat(question(), 2, &done));
        Tasks::start(owner.get(), attend(task, &attended));
        QTRY_VERIFY(attended);
        QVERIFY(!*attended && !done);
        QTRY_VERIFY(done);
        owner->destroyNow();
    }

    // The system buffers the whole form immediately, but the server reads it slowly. The reported progress is
    // what has reached the server, and the upload doesn't time out.
    void uploadProgressCountsWhatHasArrived()
    {
        // Doesn't create a QTcpSocket for the connection, because that would read more than the test asks
        // for.
        struct Reader : QTcpServer {
            int connection = -1;
            // Keeps the bare descriptor, from which the test reads with recv() at its own pace.
            void incomingConnection(qintptr descriptor) override { connection = int(descriptor); }
        } reader;
        reader.listen(QHostAddress::LocalHost);
        std::array<char, 16 * 1024> part;
        const int buffer = int(part.size());
        // Accepted connections inherit the buffer size from the listening socket, so it is set
        // before the client connects. A small buffer keeps the server's system from taking in much
        // more than the test has read.
        setsockopt(int(reader.socketDescriptor()), SOL_SOCKET, SO_RCVBUF, &buffer, sizeof buffer);
        const HttpReplyPtr reply =
            HttpClient::send({.method = "POST",
                              .url = QUrl("http://127.0.0.1:" + QString::number(reader.serverPort())),
                              .files = {{"photo", "a.jpg", QByteArray(600'000, 'x')}},
                              .silentSeconds = 1});
        QList<qint64> arrived;
        reply->onUpload.add([&](qint64 sent, qint64) { arrived << sent; });
        QTRY_VERIFY(reader.connection >= 0);
        // At most 16 KB every 50 ms: 600,000 bytes take at least 37 rounds, about 1.8 s, which is
        // longer than silentSeconds. If nothing is there, recv() returns -1, which counts as 0.
        for (qint64 read = 0; read < 600'000; QTest::qWait(50))
            read += std::max(0, int(recv(reader.connection, part.data(), part.size(), MSG_DONTWAIT)));
        QVERIFY2(arrived.size() > 4, qPrintable(QString::number(arrived.size())));
        // The first report would be close to 600,000 if it counted what was handed to the system.
        QVERIFY(arrived.first() < 300'000 && std::ranges::is_sorted(arrived));
        // The request isn't over when the form has arrived, but when the response has.
        QCOMPARE(reply->state(), HttpReply::Running);
        const QByteArray answer = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
        QCOMPARE(send(reader.connection, answer.data(), size_t(answer.size()), 0), answer.size());
        QTRY_VERIFY(reply->succeeded());
        ::close(reader.connection);
    }

    void aServerThatDoesNotConnect()
    {
        // This socket never accepts connections. When its backlog is full, the kernel ignores further
        // connections.
        const int deaf = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        QCOMPARE(bind(deaf, reinterpret_cast<sockaddr *>(&address), size), 0);
        QCOMPARE(listen(deaf, 0), 0);
        // The socket was bound to port 0, for which the system chose a free port. This call finds
        // out which.
        getsockname(deaf, reinterpret_cast<sockaddr *>(&address), &size);
        const QUrl url("http://127.0.0.1:" + QString::number(ntohs(address.sin_port)));
        // Takes the only place in the backlog, so that the next connection gets no answer and runs
        // into connectSeconds.
        const HttpReplyPtr first = HttpClient::send({.url = url});
        QTest::qWait(50);
        const HttpRequest post{.method = "POST", .url = url, .fields = {{"a", "b"}}, .connectSeconds = 0.2};
        QCOMPARE(get(post)->state(), HttpReply::ConnectionTimedOut);
        first->abort();
        ::close(deaf);
        // Nobody listens on the port any more. The system refuses the connection at once, which is
        // a failure and not a timeout.
        QCOMPARE(get(post)->state(), HttpReply::Failed);

        // A gateway accepts connections although nobody is behind it.
        QTcpServer gateway;
        QVERIFY(gateway.listen(QHostAddress::LocalHost));
        connect(&gateway, &QTcpServer::newConnection, &gateway,
                [&] { gateway.nextPendingConnection()->abort(); });
        const QUrl behind("https://127.0.0.1:" + QString::number(gateway.serverPort()));
        // The connection was accepted, but closed before encryption was set up. The request can't
        // have been sent, so reached() must be false.
        QVERIFY(!get({.method = "POST", .url = behind, .fields = {{"a", "b"}}})->reached());
    }

    void filesAreThereOnceComplete()
    {
        const QTemporaryDir folder;
        const QString path = folder.filePath("door.png");
        const auto download = [&] { return get({.url = at("to-file"), .path = path}); };
        // Both apply once and in this order: the first download gets the 404, and the second
        // breaks off after 200,000 of 300,000 bytes.
        m_server.misbehave({.path = "/file", .times = 1, .status = 404});
        m_server.misbehave({.path = "/file", .times = 1, .cutAfter = 200'000});
        QCOMPARE(download()->status(), 404);
        QCOMPARE(download()->state(), HttpReply::Failed);
        QVERIFY(QDir(folder.path()).isEmpty());

        // With a limit for file sizes, writing fails as on a full disk.
        const rlimit full{100'000, RLIM_INFINITY};
        const rlimit free{RLIM_INFINITY, RLIM_INFINITY};
        // By default, this signal ends the process when a file exceeds the limit. If it is
        // ignored, the write fails with an error instead.
        std::signal(SIGXFSZ, SIG_IGN);
        setrlimit(RLIMIT_FSIZE, &full);
        const HttpReplyPtr tooLarge = download();
        // The limit applies to all files of the process, so it is lifted before anything else is
        // checked.
        setrlimit(RLIMIT_FSIZE, &free);
        QCOMPARE(tooLarge->state(), HttpReply::Aborted);
        QVERIFY(QDir(folder.path()).isEmpty());

        QVERIFY(download()->succeeded());
        QCOMPARE(contents(path), QByteArray(300'000, 'x'));
        m_server.misbehave({.path = "/file", .cutAfter = 200'000});
        // A failed download must leave the complete file of the previous one untouched.
        QVERIFY(!download()->succeeded());
        QCOMPARE(contents(path), QByteArray(300'000, 'x'));
        // QDir also counts "." and "..", so three entries mean that no temporary file is left
        // beside the picture.
        QCOMPARE(QDir(folder.path()).count(), 3u);
    }

    void theClockSleepsWhileATaskWaits()
    {
        m_server.misbehave({.path = "file", .delay = 0.3});
        const Ref<Node> owner = Node::create("owner");
        bool done = false;
        bool over = false;
        const HttpReplyPtr reply = HttpClient::send({.url = at("file")});
        Tasks::start(owner.get(), waitFor(reply, 60, &done));
        // Two tasks wait for the same reply. This one gives up after 0.1 s, which must neither end
        // the reply nor wake the other task.
        Tasks::start(owner.get(), waitFor(reply, 0.1, &over));
        QTest::qWait(40);
        const quint64 frame = Clock::frame();
        QTRY_VERIFY(over);
        QVERIFY(!done);
        QTRY_VERIFY(done);
        QVERIFY(reply->succeeded());
        // The response takes about 260 ms from the measured frame. A clock that ticks at 60 frames
        // per second would count about 15.
        QVERIFY(Clock::frame() <= frame + 4);
        owner->destroyNow();
    }

private:
    // The address ends with a slash, so paths are given without one. In "moved/302//file", the
    // second slash belongs to the target.
    QUrl at(const QString &path) const { return m_server.address() + path; }

    // A POST that changes nothing on the server, and is marked so. HttpClient may then repeat it,
    // and it doesn't count towards the five connections.
    HttpRequest question() const
    {
        return {.method = "POST", .url = at("form"), .fields = {{"a", "b"}}, .isReadOnly = true};
    }

    HttpReplyPtr get(const HttpRequest &request)
    {
        const HttpReplyPtr reply = HttpClient::send(request);
        // When it fails, QTRY_VERIFY returns without a value, which needs a function without a
        // result, hence the lambda. The reply is returned in any case, and its state shows whether
        // it has ended.
        [&] { QTRY_VERIFY_WITH_TIMEOUT(reply->state() > HttpReply::Running, 60'000); }();
        return reply;
    }

    std::mutex m_lock;
    // In the order of arrival, so tests refer to requests by index. Some handlers, such as those
    // of /login, /to-file and /busy, add nothing.
    std::vector<Seen> m_seen;
    std::atomic<int> m_busy = 0;
    std::atomic<int> m_most = 0;
    WebServer m_server; // destroyed before the members that its handlers use
};

QTEST_MAIN(tst_HttpClient)
#include "tst_HttpClient.moc"
