#include "DeviceClock.h"
#include "OwnNamespaces.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QNetworkProxy>
#include <QProcess>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslSocket>
#include <QTcpServer>
#include <QTemporaryDir>
#include <QtTest>

#include <dlfcn.h>
#include <netdb.h>
#include <openssl/ssl.h>

// Replaces the function of the C library. The name server needs some time for this name.
extern "C" int getaddrinfo(const char *name, const char *service, const addrinfo *hints, addrinfo **result)
{
    // RTLD_NEXT finds the definition that follows this one, which is that of the C library. A call
    // by name would end up here again. The result is kept, so the search happens once.
    static const auto next = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    // The name may be null, as getaddrinfo() also accepts a service alone. The delay leaves
    // aConnectionEndsDuringALookup() time to cut the connection while the lookup runs.
    if (name && strcmp(name, "slow.test") == 0)
        std::this_thread::sleep_for(std::chrono::milliseconds(500));
    return next(name, service, hints, result);
}

namespace {

// Set by runAlone() before the tests start. If it stays false, initTestCase() skips them all,
// because they would change the addresses of the real system.
bool s_isAlone = false;

// Waits for the command and returns whether it succeeded. The text is split at each blank, so no
// single argument may contain one.
bool ip(const QString &arguments) { return QProcess::execute("ip", arguments.split(' ')) == 0; }

// One request as SafeServer saw it. For a GET only the method is filled in, so the other members
// are empty or false.
struct Received {
    std::string method, authorization;
    SentForm form;
    bool isResumed; // the TLS session
};

// Answers forms and GET requests at https://127.0.0.1/form.
class SafeServer : httplib::SSLServer {
public:
    SafeServer(const QString &certificate, const QString &key)
        : SSLServer(qPrintable(certificate), qPrintable(key))
    {
        // The form is read through `content` inside the handler, as the request doesn't hold the
        // body yet when the handler is called.
        const auto receive = [this](const auto &request, auto &, const auto &content) {
            received.push_back({request.method, request.get_header_value("Authorization"),
                                SentForm::read(request, content), SSL_session_reused(request.ssl) == 1});
        };
        Post("/form", receive);
        Patch("/form", receive);
        Get("/form",
            [this](const auto &request, auto &) { received.push_back({request.method, {}, {}, {}}); });
        // The port is bound in the caller's thread, so a failure shows at once and the listener
        // thread only has to accept.
        if (!bind_to_port("127.0.0.1", 443))
            qFatal("Port 443 is in use");
        m_listener = std::thread([this] { listen_after_bind(); });
        // Returns only once the server runs, so that a test can send its first request right away.
        while (!is_running())
            std::this_thread::yield();
    }
    ~SafeServer() override { close(); }

    void close()
    {
        // The handlers append to `received` on the server's threads without a lock. Stopping and
        // joining makes it complete and safe to read. joinable() allows a second call, which the
        // destructor makes after a test has closed the server itself.
        stop();
        if (m_listener.joinable())
            m_listener.join();
    }

    std::vector<Received> received; // read it after close()

private:
    std::thread m_listener;
};

// "Connection: close" keeps the client from using the connection for another form, so each form
// has to take a different one.
const QByteArray accepts = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\n{}";
const QByteArray closes = "HTTP/1.1 408 Request Timeout\r\nContent-Length: 0\r\n\r\n";

// Answers forms by https, the first one once the app has opened three connections for the next ones.
class AheadServer : QTcpServer {
public:
    AheadServer(const QString &certificate, const QString &key)
    {
        QFile file(key);
        if (!file.open(QFile::ReadOnly) || !listen(QHostAddress("10.7.0.1"), 443))
            qFatal("Port 443 is in use");
        m_tls.setLocalCertificate(QSslCertificate::fromPath(certificate).value(0));
        m_tls.setPrivateKey(QSslKey(&file, QSsl::Rsa));
    }

    // A connection is listed as soon as it is accepted, even before it is encrypted, and leaves
    // the list when a form arrives or when it closes.
    QList<QSslSocket *> unused; // connections without a form
    QStringList arrived;        // the contents of the forms
    bool usesOpen = false;      // the second form has arrived on one of the three connections
    QByteArray second = accepts;
    bool isSlow = false;    // never answers the second form
    bool opensLate = false; // the three connections are only open after the second form was sent

private:
    void incomingConnection(qintptr descriptor) override
    {
        auto *socket = new QSslSocket(this);
        socket->setSocketDescriptor(descriptor);
        socket->setSslConfiguration(m_tls);
        unused << socket;
        connect(socket, &QTcpSocket::disconnected, this, [this, socket] {
            unused.removeOne(socket);
            socket->deleteLater();
        });
        connect(socket, &QSslSocket::encrypted, this, [this, socket] {
            // Connected only after the handshake, so answer() deals with decrypted requests alone.
            connect(socket, &QTcpSocket::readyRead, this, [this, socket] { answer(socket); });
        });
        // The first connection is encrypted at once even if `opensLate` is set, because `m_isUsed`
        // is still false then. The later ones wait 1000 ms. The socket is the timer's context, so
        // nothing happens if it is deleted before.
        const int delay = opensLate && m_isUsed ? 1000 : 0; // ms
        m_isUsed = true;
        QTimer::singleShot(delay, socket, [socket] { socket->startServerEncryption(); });
    }

    void answer(QSslSocket *socket)
    {
        unused.removeOne(socket);
        // The forms contain no line break, so the text after the last one is the body, for example
        // "number=1". A GET ends with an empty line and adds an empty string, which still counts
        // as an arrival.
        arrived << socket->readAll().split('\n').last();
        if (arrived.size() == 1) {
            // The macro returns from the function around it if it fails. The lambda confines that,
            // so the first form is answered in any case. While it waits, events are processed and
            // the three connections can come in.
            [&] { QTRY_COMPARE(unused.size(), 3); }();
            for (const QSslSocket *each : std::as_const(unused)) {
                // With `opensLate` the handshakes are still a second away, so being accepted is
                // enough.
                [&] { QTRY_VERIFY(opensLate || each->isEncrypted()); }();
                m_ports << each->peerPort();
            }
        } else if (arrived.size() == 2) {
            // The client's port identifies its connection. If it is one of the three noted before,
            // the second form took a connection opened ahead instead of a new one.
            usesOpen = m_ports.contains(socket->peerPort());
            if (isSlow)
                return;
        }
        // Only the second form gets the special response, so a repeated one, the third, is
        // accepted. If `second` is empty, the connection closes without an answer.
        socket->write(arrived.size() == 2 ? second : accepts);
        socket->disconnectFromHost();
    }

    QSslConfiguration m_tls = QSslConfiguration::defaultConfiguration();
    bool m_isUsed = false;
    QList<quint16> m_ports; // of the three connections
};

// A proxy that pretends to be the https server behind it, and receives forms as slowly as a bad line.
class SlowProxy : QTcpServer {
public:
    SlowProxy(const QString &certificate, const QString &key)
    {
        QFile file(key);
        if (!file.open(QFile::ReadOnly) || !listen(QHostAddress::LocalHost))
            qFatal("The proxy can't listen");
        m_tls.setLocalCertificate(QSslCertificate::fromPath(certificate).value(0));
        m_tls.setPrivateKey(QSslKey(&file, QSsl::Rsa));
        // From here on, Qt sends the requests of the whole program through this proxy, until the
        // destructor restores the default.
        QNetworkProxy::setApplicationProxy({QNetworkProxy::HttpProxy, "127.0.0.1", serverPort()});
    }
    ~SlowProxy() override { QNetworkProxy::setApplicationProxy(QNetworkProxy::DefaultProxy); }

    // Counts decrypted bytes, so the handshake isn't included.
    qint64 received = 0;
    QSslSocket *upload = nullptr;

private:
    void incomingConnection(qintptr descriptor) override
    {
        // 16 KB every 20 ms are about 820 KB per second, so a form of 8 MB would take almost 10 s.
        constexpr int fragment = 16 * 1024, pause = 20; // ms
        upload = new QSslSocket(this);
        // Without a limit Qt would take in the data as fast as it comes. With a full buffer the
        // socket stops reading, and the client feels the slow line.
        upload->setReadBufferSize(fragment);
        upload->setSocketDescriptor(descriptor);
        upload->setSslConfiguration(m_tls);
        // The first data is the client's plain request for a tunnel. After the 200 the same socket
        // acts as the https server at its other end. Encrypted data is left to the timer, which
        // sets the pace.
        connect(upload, &QTcpSocket::readyRead, upload, [this] {
            if (upload->isEncrypted())
                return;
            upload->readAll();
            upload->write("HTTP/1.1 200 OK\r\n\r\n");
            upload->startServerEncryption();
        });
        auto *timer = new QTimer(upload);
        timer->callOnTimeout([this] {
            if (upload->isEncrypted())
                received += upload->read(fragment).size();
        });
        timer->start(pause);
    }

    QSslConfiguration m_tls = QSslConfiguration::defaultConfiguration();
};

using Change = std::function<void(const QList<QSslSocket *> &unused)>;

// Sends two forms. `change` happens between them.
Task sendTwo(HttpRequest request, Change change, const QList<QSslSocket *> *unused, double pause,
             int *accepted)
{
    // `request` and `change` are copies, because the coroutine goes on after its caller has
    // returned. What the pointers refer to has to live until the task ends.
    for (const QString number : {"1", "2"}) {
        request.fields = {{"number", number}};
        const HttpReplyPtr reply = HttpClient::send(request);
        co_await reply->end();
        *accepted += reply->succeeded();
        if (number == "1") {
            // Runs after the first reply has ended, when AheadServer has already seen the three
            // further connections.
            change(*unused);
            co_await seconds(pause);
        }
    }
}

Task askTwice(HttpReplyPtr *second)
{
    // The time to connect exceeds the second by which AheadServer may delay a handshake, while a
    // server that stays silent is given up after 1 s.
    const HttpRequest question{.url = QUrl("https://10.7.0.1"), .connectSeconds = 3, .silentSeconds = 1};
    co_await HttpClient::send(question)->end();
    *second = HttpClient::send(question);
    // The reply was handed out before this wait, so the test can examine it after the task has
    // ended.
    co_await (*second)->end();
}

// Stands for a user who waits for `task`. The tests start it next to the task, so that connections
// are opened ahead.
Task attend(TaskHandle task) { co_await HttpClient::attend(task); }

// Changes the device's address in the network of 10.7.0.1.
bool connectBy(const QString &address)
{
    return ip("address add " + address + "/32 dev lo") &&
           ip("route replace local 10.7.0.1 dev lo table local src " + address);
}

bool disconnectFrom(const QString &address) { return ip("address delete " + address + "/32 dev lo"); }

} // namespace

// Lets test data hold a Change. The macro has to stand outside the unnamed namespace.
Q_DECLARE_METATYPE(Change)

class tst_OwnNetwork : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // The loopback interface of a new network is down at first. A skip here skips all tests of
        // the class.
        if (!s_isAlone || !ip("link set lo up"))
            QSKIP("This system doesn't allow a network of its own.");
        // The certificate signs itself and names both server addresses, since the client compares
        // the address it connects to with these names.
        QCOMPARE(QProcess::execute("openssl", {"req", "-x509", "-newkey", "rsa:2048", "-nodes", "-batch",
                                               "-days", "365", "-subj", "/CN=127.0.0.1", "-addext",
                                               "subjectAltName=IP:127.0.0.1,IP:10.7.0.1", "-keyout", m_key,
                                               "-out", m_certificate}),
                 0);
        QFile hosts(m_folder.filePath("hosts"));
        QVERIFY(hosts.open(QFile::WriteOnly));
        // The mounted file is the one in the test's folder, so tests change the known names by
        // writing to it in place. A new file under the same path would not be seen. It starts out
        // empty.
        QCOMPARE(mount(qPrintable(hosts.fileName()), "/etc/hosts", nullptr, MS_BIND, nullptr), 0);
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        // The certificate becomes its own authority. This has to happen before connections are
        // made, as they copy the default configuration.
        tls.setCaCertificates(QSslCertificate::fromPath(m_certificate));
        QSslConfiguration::setDefaultConfiguration(tls);
    }

    void init() { QVERIFY(ip("address add 10.7.0.1/32 dev lo")); }
    void cleanup()
    {
        ip("route flush table local 10.7.0.1");  // changed by connectBy()
        ip("address flush dev lo scope global"); // all but 127.0.0.1 and ::1
        DeviceClock::reset();
        // aLostLineEndsItsRequests() lowers this.
        HttpClient::patience = 8;
    }

    void fromHttpToHttps_data()
    {
        QTest::addColumn<QByteArray>("method");
        QTest::addColumn<int>("status");
        QTest::addColumn<QString>("target");
        QTest::addColumn<QByteArray>("arrives"); // as this method; empty if the redirect isn't followed
        const QString same = "https://127.0.0.1/form";
        // A move to https at the same host and standard port repeats the request with its method,
        // whatever the status. Only 303 turns it into a GET, because the form was already taken. A
        // different host or port isn't followed, even if the name means the same machine.
        QTest::newRow("a form, 301") << QByteArray("POST") << 301 << same << QByteArray("POST");
        QTest::newRow("a form, 302 with the port")
            << QByteArray("POST") << 302 << "https://127.0.0.1:443/form" << QByteArray("POST");
        QTest::newRow("a form, 308") << QByteArray("POST") << 308 << same << QByteArray("POST");
        QTest::newRow("a form that was taken") << QByteArray("POST") << 303 << same << QByteArray("GET");
        QTest::newRow("a change, 301") << QByteArray("PATCH") << 301 << same << QByteArray("PATCH");
        QTest::newRow("another host")
            << QByteArray("POST") << 307 << "https://localhost/form" << QByteArray();
        QTest::newRow("another port")
            << QByteArray("POST") << 307 << "https://127.0.0.1:8443/form" << QByteArray();
    }
    void fromHttpToHttps()
    {
        QFETCH(QByteArray, method);
        QFETCH(int, status);
        QFETCH(QString, target);
        QFETCH(QByteArray, arrives);
        HttpClient::clearCookies();
        SafeServer safe(m_certificate, m_key);
        const std::vector<Received> &received = safe.received;
        WebServer old(80);
        const auto redirect = [&](const auto &, auto &response) {
            response.set_redirect(target.toStdString(), status);
        };
        old.Post("/form", redirect);
        old.Patch("/form", redirect);
        old.open();

        const HttpReplyPtr reply = HttpClient::send({.method = method,
                                                     .url = QUrl("http://127.0.0.1/form"),
                                                     .headers = {{"Authorization", "Bearer token"}},
                                                     .fields = {{"a", "b"}}});
        // The states after Running are those of a request that has ended. The lambda lets the test
        // go on to close the server if the wait fails.
        [&] { QTRY_VERIFY(reply->state() > HttpReply::Running); }();
        safe.close();
        QVERIFY2(reply->state() == HttpReply::Finished, qPrintable(reply->error()));
        QCOMPARE(reply->succeeded(), !arrives.isEmpty());
        // Exactly one request arrives, so following the redirect doesn't send the form twice.
        QCOMPARE(received.size(), arrives.isEmpty() ? 0u : 1u);
        if (arrives.isEmpty())
            return;
        QCOMPARE(received[0].method, arrives.toStdString());
        QCOMPARE(received[0].form.fields.size(), status == 303 ? 0u : 1u);
        QCOMPARE(received[0].authorization, status == 303 ? "" : "Bearer token");
    }

    // The server redirects forms before it has received them, and closes the connection. Photos only arrive
    // if they are sent by https from the start.
    void anAddressThatHasMovedToHttps()
    {
        HttpClient::clearCookies();
        WebServer old(80);
        QStringList byHttp;
        bool redirects = true;
        old.Post("/.*", [&](const auto &request, auto &response, const auto &content) {
            byHttp << QString::fromStdString(request.path);
            // `path` lacks the query, so this matches every form?r=..., while `target` keeps the
            // query in the new address.
            if (redirects && request.path == "/form")
                response.set_redirect("https://127.0.0.1" + request.target, 302);
            else
                SentForm::read(request, content);
        });
        old.open();
        const auto arrives = [](const QString &path, const QList<HttpRequest::File> &photos = {}) {
            const HttpReplyPtr reply = HttpClient::send({.method = "POST",
                                                         .url = QUrl("http://127.0.0.1/" + path),
                                                         .fields = {{"a", "b"}},
                                                         .files = photos});
            // The macro returns without a value, which a lambda that returns a bool doesn't allow,
            // so it gets one of its own.
            [&] { QTRY_VERIFY(reply->state() > HttpReply::Running); }();
            return reply->succeeded();
        };

        // Nobody answers by https, so this may be the sign-in page of a public Wi-Fi.
        QVERIFY(!arrives("form?r=login"));
        redirects = false;
        QVERIFY(arrives("form?r=login"));
        redirects = true;
        // Both attempts came by http, so the redirect that led nowhere wasn't remembered. The
        // exchange also empties the list for the next phase.
        QCOMPARE(std::exchange(byHttp, {}), QStringList({"/form", "/form"}));

        SafeServer safe(m_certificate, m_key);
        QVERIFY(arrives("form?r=login"));
        QVERIFY(arrives("form?r=report", {{"photo", "a.jpg", QByteArray(500'000, 'x')}}));
        QVERIFY(arrives("other")); // only offered by http
        // The report is missing here: after the login was redirected, it went to https at once,
        // though its query differs. The other path hasn't moved and still arrives by http.
        QCOMPARE(std::exchange(byHttp, {}), QStringList({"/form", "/other"}));
        safe.close();
        QCOMPARE(safe.received.size(), 2u);
        QCOMPARE(safe.received[1].form.fields.at(0).value.size(), 500'000u);

        // The https server is closed now, and the form still has to get through by http.
        redirects = false;
        QVERIFY(arrives("form?r=report"));
        QCOMPARE(byHttp, QStringList("/form"));
    }

    // While a user waits for a request, connections for the next ones are opened. Whatever becomes of them,
    // no record is sent twice.
    void connectionsAreOpenedAhead_data()
    {
        using Unused = QList<QSslSocket *>;
        QTest::addColumn<Change>("change"); // between two forms
        QTest::addColumn<double>("pause");
        QTest::addColumn<bool>("isUsed"); // one of the connections, by the second form
        QTest::addColumn<QByteArray>("response");
        QTest::newRow("open") << Change([](const Unused &) {}) << 0. << true << accepts;
        QTest::newRow("closed by the server") << Change([](const Unused &unused) {
            for (QSslSocket *each : unused)
                each->disconnectFromHost();
        }) << 0.1 << false << accepts;
        QTest::newRow("closed with a message") << Change([](const Unused &unused) {
            for (QSslSocket *each : unused) {
                each->write(closes);
                each->disconnectFromHost();
            }
        }) << 0.1 << false << accepts;
        QTest::newRow("the server has crashed") << Change([](const Unused &unused) {
            for (QSslSocket *each : unused)
                each->abort();
        }) << 0.1 << false << accepts;
        // After 4.1 s without use a connection may be dead without either side knowing, so the
        // second form is expected on a new one.
        QTest::newRow("maybe forgotten by a router")
            << Change([](const Unused &) {}) << 4.1 << false << accepts;
        QTest::newRow("the device has left the Wi-Fi")
            << Change([](const Unused &) { QVERIFY(disconnectFrom("10.7.0.2") && connectBy("10.7.0.3")); })
            << 0. << false << accepts;
        // The server reads the second form and closes without an answer, so the client can't tell
        // whether the form was taken.
        QTest::newRow("closed too late") << Change([](const Unused &) {}) << 0. << true << QByteArray();
        QTest::newRow("closed too late, with a message")
            << Change([](const Unused &) {}) << 0. << true << closes;
    }
    void connectionsAreOpenedAhead()
    {
        QFETCH(Change, change);
        QFETCH(double, pause);
        QFETCH(QByteArray, response);
        const Ref<Node> owner = Node::create("owner");
        // Destroying the owner ends its tasks, also when a failed check leaves the test early.
        const auto end = qScopeGuard([&] { owner->destroyNow(); });
        for (const bool isReadOnly : {false, true}) {
            QVERIFY(connectBy("10.7.0.2"));
            AheadServer server(m_certificate, m_key);
            server.second = response;
            int accepted = 0;
            const HttpRequest form{
                .method = "POST", .url = QUrl("https://10.7.0.1"), .isReadOnly = isReadOnly};
            const TaskHandle task =
                Tasks::start(owner.get(), sendTwo(form, change, &server.unused, pause, &accepted));
            Tasks::start(owner.get(), attend(task));
            QTRY_VERIFY_WITH_TIMEOUT(!task.running(), 20'000);
            QTEST(server.usesOpen, "isUsed");
            const bool isLost = response != accepts;
            // A lost form that changes something must not be repeated, so only the first is
            // accepted. A read-only one is sent again: number=2 arrives twice, and both replies
            // succeed in the end.
            QCOMPARE(accepted, isLost && !isReadOnly ? 1 : 2);
            QStringList arrived{"number=1", "number=2"};
            if (isLost && isReadOnly)
                arrived << "number=2";
            QCOMPARE(server.arrived, arrived);
            if (server.usesOpen) {
                QTRY_VERIFY(server.unused.isEmpty()); // the user no longer waits
                // Nobody attends to this request, so it must not cause further connections to be
                // opened.
                const HttpReplyPtr background = HttpClient::send(form);
                QTRY_VERIFY(background->succeeded());
                QVERIFY(server.unused.isEmpty());
            }
            disconnectFrom("10.7.0.2");
            disconnectFrom("10.7.0.3");
        }
    }

    // A service that hangs doesn't mean that there is no connection, also if that wasn't opened for the
    // request.
    void aSlowServiceWasReached()
    {
        const Ref<Node> owner = Node::create("owner");
        const auto end = qScopeGuard([&] { owner->destroyNow(); });
        // Repeated, because the server can't know which of the first four connections is for the form.
        for (const bool opensLate : {false, true, true}) {
            QVERIFY(connectBy("10.7.0.2"));
            AheadServer server(m_certificate, m_key);
            server.isSlow = true;
            server.opensLate = opensLate;
            HttpReplyPtr second;
            const TaskHandle task = Tasks::start(owner.get(), askTwice(&second));
            const TaskHandle user = Tasks::start(owner.get(), attend(task));
            QTRY_VERIFY_WITH_TIMEOUT(!user.running(), 20'000);
            QVERIFY(server.usesOpen);
            // The form went out on a connection made for no request in particular, and the timeout
            // must still count as a silent server, not as a missing connection.
            QVERIFY(second->reached());
            QCOMPARE(second->state(), HttpReply::TimedOut);
            disconnectFrom("10.7.0.2");
        }
    }

    // Qt hands a whole form to the connection with a proxy at once. The app still knows that a slow upload
    // makes progress, and that one which breaks off is incomplete.
    void aLargeFormThroughAProxy()
    {
        // A quarter of this takes about 2.4 s at the proxy's pace, longer than the permitted
        // silence of 1 s. A client that saw no progress would have timed out by then.
        constexpr int size = 8'000'000;
        SlowProxy proxy(m_certificate, m_key);
        const HttpReplyPtr reply = HttpClient::send({.method = "POST",
                                                     .url = QUrl("https://10.7.0.1"),
                                                     .files = {{"photo", "a.jpg", QByteArray(size, 'x')}},
                                                     .silentSeconds = 1});
        // Also stops waiting when the reply ends early, so that the next check shows its state at
        // once.
        QTRY_VERIFY_WITH_TIMEOUT(proxy.received > size / 4 || reply->state() != HttpReply::Running, 30'000);
        QCOMPARE(reply->state(), HttpReply::Running);
        proxy.upload->abort();
        QTRY_COMPARE(reply->state(), HttpReply::Failed);
        QVERIFY(reply->isIncomplete());
    }

    void theNextConnectionResumesTheSession()
    {
        HttpClient::clearCookies();
        SafeServer server(m_certificate, m_key);
        const auto arrives = [] {
            const HttpReplyPtr reply = HttpClient::send(
                {.method = "POST", .url = QUrl("https://127.0.0.1/form"), .fields = {{"a", "b"}}});
            [&] { QTRY_VERIFY(reply->state() > HttpReply::Running); }();
            return reply->succeeded();
        };
        const QDateTime expires = QSslCertificate::fromPath(m_certificate).value(0).expiryDate();
        // The app's clock now stands 60 s before the certificate expires. The 120 s added later
        // put it 60 s past that, while the server and its sessions stay the same.
        DeviceClock::ahead = QDateTime::currentDateTime().secsTo(expires) - 60;
        QVERIFY(arrives() && arrives());
        HttpClient::clearCookies(); // another user
        QVERIFY(arrives() && arrives());
        // Qt doesn't check the certificate of a resumed session.
        DeviceClock::ahead += 120;
        QVERIFY(!arrives());
        QVERIFY(HttpClient::distrusts(QUrl("https://127.0.0.1")));
        server.close();
        QList<bool> resumed;
        for (const Received &each : server.received)
            resumed << each.isResumed;
        // In each pair the second connection resumes the session of the first. Clearing the
        // cookies ends the session too, so another user can't be linked to the one before. The
        // refused request isn't in the list, as it never reached the handler.
        QCOMPARE(resumed, QList<bool>({false, true, false, true}));
    }

    // Requests reach the server although its address, or that of the device, is of another kind than before.
    void theDeviceEntersAnotherNetwork_data()
    {
        QTest::addColumn<QStringList>("addresses"); // of the device, in one network after the other
        QTest::addColumn<QStringList>("names");     // what the name server of each network knows
        // Only one of the two addresses is on the interface at a time, so the client has to find
        // the one that answers.
        const QString both = "10.7.0.4 portal.test\nfd07::4 portal.test\n";
        QTest::newRow("the server has another address")
            << QStringList{"10.7.0.4/32", "10.7.0.5/32"}
            << QStringList{"10.7.0.4 portal.test\n", "10.7.0.5 portal.test\n"};
        QTest::newRow("from IPv6 to IPv4")
            << QStringList{"fd07::4/128", "10.7.0.4/32"} << QStringList{both, both};
        QTest::newRow("from IPv4 to IPv6")
            << QStringList{"10.7.0.4/32", "fd07::4/128"} << QStringList{both, both};
        // The second network knows no names at all, so the request can only succeed with the
        // address found earlier.
        QTest::newRow("no name server") << QStringList{"10.7.0.4/32", "10.7.0.4/32"} << QStringList{both, ""};
    }
    void theDeviceEntersAnotherNetwork()
    {
        QFETCH(QStringList, addresses);
        QFETCH(QStringList, names);
        HttpClient::clearCookies();
        QTcpServer server;
        // Listens on all addresses, IPv4 and IPv6, at a free port, so the server needn't change
        // with the network.
        QVERIFY(server.listen());
        connect(&server, &QTcpServer::newConnection, &server, [&] {
            QTcpSocket *socket = server.nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [socket] {
                socket->write(accepts);
                socket->disconnectFromHost();
            });
        });
        const HttpRequest question{.url = QUrl("http://portal.test:" + QString::number(server.serverPort()))};
        for (int network : {0, 1}) {
            QTest::qWait(3100); // names are then looked up again
            QVERIFY(ip("address add " + addresses[network] + " dev lo"));
            QFile hosts(m_folder.filePath("hosts"));
            // Opening truncates the mounted file in place. Writing an empty text returns 0, which
            // is valid for the row without a name server.
            QVERIFY(hosts.open(QFile::WriteOnly) && hosts.write(names[network].toUtf8()) >= 0);
            hosts.close();
            for (const QByteArray method : {"GET", "POST"}) {
                HttpRequest request = question;
                request.method = method;
                const HttpReplyPtr reply = HttpClient::send(request);
                QTRY_VERIFY(reply->state() > HttpReply::Running);
                QVERIFY2(reply->succeeded(), qPrintable(reply->error()));
            }
            QVERIFY(ip("address delete " + addresses[network] + " dev lo"));
        }
    }

    // Requests are often repeated at once. Each one looks up the name again.
    void aNameThatIsUnknown()
    {
        // The second attempt directly follows the failure of the first, and has to end as well
        // instead of waiting for an answer.
        for (int attempt = 0; attempt < 2; ++attempt) {
            const HttpReplyPtr reply = HttpClient::send({.url = QUrl("http://unknown.test")});
            QTRY_COMPARE_WITH_TIMEOUT(reply->state(), HttpReply::Failed, 10'000);
        }
    }

    // Before a request is repeated, the server's name is looked up again. The first connection ends
    // meanwhile.
    void aConnectionEndsDuringALookup()
    {
        QFile hosts(m_folder.filePath("hosts"));
        QVERIFY(hosts.open(QFile::WriteOnly) && hosts.write("127.0.0.1 slow.test\n") > 0);
        hosts.close();
        QTcpServer server;
        QVERIFY(server.listen());
        QTcpSocket *first = nullptr; // the connection with the first request, which isn't answered
        connect(&server, &QTcpServer::newConnection, &server, [&] {
            QTcpSocket *socket = server.nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [&first, socket] {
                if (!first) {
                    first = socket;
                    return;
                }
                socket->write(accepts);
                socket->disconnectFromHost();
            });
        });
        // Only a read-only request may be sent again while it is unknown what became of the first.
        const HttpReplyPtr reply = HttpClient::send(
            {.url = QUrl("http://slow.test:" + QString::number(server.serverPort())), .isReadOnly = true});
        QTRY_VERIFY(first);
        QTest::qWait(3100); // the name is only looked up again after a pause
        HttpClient::hurry();
        // The lookup for the repetition takes 500 ms, so the old connection breaks off before the
        // new one exists. The request must not fail because of that.
        first->abort();
        QTRY_VERIFY2(reply->succeeded(), qPrintable(reply->error()));
    }

    // The device leaves the Wi-Fi while the server works on two requests, and only finds another line later.
    void aLostLineEndsItsRequests()
    {
        HttpClient::patience = 0.4;
        QVERIFY(connectBy("10.7.0.2"));
        QTcpServer silent;
        // An IPv4 listener reports peers as plain addresses such as 10.7.0.2. One for both kinds
        // would put them into IPv6 form, and the comparison below would fail.
        QVERIFY(silent.listen(QHostAddress::AnyIPv4));
        QStringList peers;
        connect(&silent, &QTcpServer::newConnection, &silent,
                [&] { peers << silent.nextPendingConnection()->peerAddress().toString(); });
        const auto send = [&](const QString &host) {
            return HttpClient::send(
                {.method = "POST",
                 .url = QUrl("http://" + host + ':' + QString::number(silent.serverPort())),
                 .fields = {{"a", "b"}}});
        };
        const HttpReplyPtr byWifi = send("10.7.0.1"), onDevice = send("127.0.0.1");
        QTRY_COMPARE(peers.size(), 2);
        QVERIFY(peers.contains("10.7.0.2"));

        QVERIFY(disconnectFrom("10.7.0.2"));
        // Much longer than the patience of 0.4 s: losing the address alone doesn't end the
        // request.
        QTest::qWait(2500);
        QCOMPARE(byWifi->state(), HttpReply::Running); // the Wi-Fi may return
        QVERIFY(connectBy("10.7.0.3"));
        QTRY_COMPARE(byWifi->state(), HttpReply::Failed);
        QCOMPARE(onDevice->state(), HttpReply::Running);
        onDevice->abort();
    }

private:
    // Declared before the two paths, which are made from it during construction.
    const QTemporaryDir m_folder;
    const QString m_key = m_folder.filePath("key.pem"), m_certificate = m_folder.filePath("certificate.pem");
};

// Runs the test in a network of its own, where it may use the default ports and change addresses.
static int runAlone(int argc, char **argv)
{
    // Comes before runTest(), so that the tests and their sockets start in the new network.
    s_isAlone = enterOwnNamespaces(CLONE_NEWNET);
    return runTest<tst_OwnNetwork, QCoreApplication>(argc, argv);
}

static const TestProgram ownNetwork("tst_OwnNetwork", runAlone);
#include "tst_OwnNetwork.moc"
