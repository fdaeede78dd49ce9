#include "platform/net/HttpClient.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QProcess>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QSslSocket>
#include <QTcpServer>
#include <QTemporaryDir>
#include <QtTest>

#include <fstream>

#include <sched.h>
#include <unistd.h>

namespace {

bool s_isAlone = false;

bool ip(const QString &arguments) { return QProcess::execute("ip", arguments.split(' ')) == 0; }

struct Received {
    std::string method, authorization;
    SentForm form;
};

// Answers forms and GET requests at https://127.0.0.1/form.
class SafeServer : httplib::SSLServer {
public:
    SafeServer(const QString &certificate, const QString &key)
        : SSLServer(qPrintable(certificate), qPrintable(key))
    {
        const auto receive = [this](const auto &request, auto &, const auto &content) {
            received.push_back({request.method, request.get_header_value("Authorization"),
                                SentForm::read(request, content)});
        };
        Post("/form", receive);
        Patch("/form", receive);
        Get("/form", [this](const auto &request, auto &) { received.push_back({request.method, {}, {}}); });
        if (!bind_to_port("127.0.0.1", 443))
            qFatal("Port 443 is in use");
        m_listener = std::thread([this] { listen_after_bind(); });
        while (!is_running())
            std::this_thread::yield();
    }
    ~SafeServer() override { close(); }

    void close()
    {
        stop();
        if (m_listener.joinable())
            m_listener.join();
    }

    std::vector<Received> received; // read it after close()

private:
    std::thread m_listener;
};

const QByteArray accepts = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\n{}";
const QByteArray closes = "HTTP/1.1 408 Request Timeout\r\nContent-Length: 0\r\n\r\n";

// Answers forms by https, the first one once the app has opened three connections for the next ones.
class AheadServer : QSslServer {
public:
    AheadServer(const QString &certificate, const QString &key)
    {
        QFile file(key);
        if (!file.open(QFile::ReadOnly) || !listen(QHostAddress("10.7.0.1"), 443))
            qFatal("Port 443 is in use");
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setLocalCertificate(QSslCertificate::fromPath(certificate).value(0));
        tls.setPrivateKey(QSslKey(&file, QSsl::Rsa));
        setSslConfiguration(tls);
        connect(this, &QTcpServer::pendingConnectionAvailable, this,
                [this] { accept(nextPendingConnection()); });
    }

    QList<QTcpSocket *> unused; // connections without a form
    QStringList arrived;        // the contents of the forms
    bool usesOpen = false;      // the second form has arrived on one of the three connections
    QByteArray second = accepts;

private:
    void accept(QTcpSocket *socket)
    {
        unused << socket;
        connect(socket, &QTcpSocket::disconnected, this, [this, socket] {
            unused.removeOne(socket);
            socket->deleteLater();
        });
        connect(socket, &QTcpSocket::readyRead, this, [this, socket] { answer(socket); });
    }

    void answer(QTcpSocket *socket)
    {
        unused.removeOne(socket);
        arrived << socket->readAll().split('\n').last();
        if (arrived.size() == 1) {
            [&] { QTRY_COMPARE(unused.size(), 3); }();
            for (const QTcpSocket *each : std::as_const(unused))
                m_ports << each->peerPort();
        } else if (arrived.size() == 2) {
            usesOpen = m_ports.contains(socket->peerPort());
        }
        socket->write(arrived.size() == 2 ? second : accepts);
        socket->disconnectFromHost();
    }

    QList<quint16> m_ports; // of the three connections
};

using Change = std::function<void(const QList<QTcpSocket *> &unused)>;

// Sends two forms. `change` happens between them.
Task sendTwo(HttpRequest request, Change change, const QList<QTcpSocket *> *unused, double pause,
             int *accepted)
{
    for (const QString number : {"1", "2"}) {
        request.fields = {{"number", number}};
        const HttpReplyPtr reply = HttpClient::send(request);
        co_await reply->end();
        *accepted += reply->succeeded();
        if (number == "1") {
            change(*unused);
            co_await seconds(pause);
        }
    }
}

Task attend(TaskHandle task) { co_await HttpClient::attend(task); }

// Changes the device's address in the network of 10.7.0.1.
bool connectBy(const QString &address)
{
    return ip("address add " + address + "/32 dev lo") &&
           ip("route replace local 10.7.0.1 dev lo table local src " + address);
}

bool disconnectFrom(const QString &address) { return ip("address delete " + address + "/32 dev lo"); }

} // namespace

Q_DECLARE_METATYPE(Change)

class tst_OwnNetwork : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (!s_isAlone)
            QSKIP("This system doesn't allow a network of its own.");
        QVERIFY(ip("link set lo up") && ip("address add 10.7.0.1/32 dev lo"));
        QCOMPARE(QProcess::execute("openssl", {"req", "-x509", "-newkey", "rsa:2048", "-nodes", "-batch",
                                               "-days", "365", "-subj", "/CN=127.0.0.1", "-addext",
                                               "subjectAltName=IP:127.0.0.1,IP:10.7.0.1", "-keyout", m_key,
                                               "-out", m_certificate}),
                 0);
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setCaCertificates(QSslCertificate::fromPath(m_certificate));
        QSslConfiguration::setDefaultConfiguration(tls);
    }

    void fromHttpToHttps_data()
    {
        QTest::addColumn<QByteArray>("method");
        QTest::addColumn<int>("status");
        QTest::addColumn<QString>("target");
        QTest::addColumn<QByteArray>("arrives"); // as this method; empty if the redirect isn't followed
        const QString same = "https://127.0.0.1/form";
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
        [&] { QTRY_VERIFY(reply->state() > HttpReply::Running); }();
        safe.close();
        QVERIFY2(reply->state() == HttpReply::Finished, qPrintable(reply->error()));
        QCOMPARE(reply->succeeded(), !arrives.isEmpty());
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
            [&] { QTRY_VERIFY(reply->state() > HttpReply::Running); }();
            return reply->succeeded();
        };

        // Nobody answers by https, so this may be the sign-in page of a public Wi-Fi.
        QVERIFY(!arrives("form?r=login"));
        redirects = false;
        QVERIFY(arrives("form?r=login"));
        redirects = true;
        QCOMPARE(std::exchange(byHttp, {}), QStringList({"/form", "/form"}));

        SafeServer safe(m_certificate, m_key);
        QVERIFY(arrives("form?r=login"));
        QVERIFY(arrives("form?r=report", {{"photo", "a.jpg", QByteArray(500'000, 'x')}}));
        QVERIFY(arrives("other")); // only offered by http
        QCOMPARE(std::exchange(byHttp, {}), QStringList({"/form", "/other"}));
        safe.close();
        QCOMPARE(safe.received.size(), 2u);
        QCOMPARE(safe.received[1].form.fields.at(0).value.size(), 500'000u);

        redirects = false;
        QVERIFY(arrives("form?r=report"));
        QCOMPARE(byHttp, QStringList("/form"));
    }

    // While a user waits for a request, connections for the next ones are opened. Whatever becomes of them,
    // no record is sent twice.
    void connectionsAreOpenedAhead_data()
    {
        using Unused = QList<QTcpSocket *>;
        QTest::addColumn<Change>("change"); // between two forms
        QTest::addColumn<double>("pause");
        QTest::addColumn<bool>("isUsed"); // one of the connections, by the second form
        QTest::addColumn<QByteArray>("response");
        QTest::newRow("open") << Change([](const Unused &) {}) << 0. << true << accepts;
        QTest::newRow("closed by the server") << Change([](const Unused &unused) {
            for (QTcpSocket *each : unused)
                each->disconnectFromHost();
        }) << 0.1 << false << accepts;
        QTest::newRow("closed with a message") << Change([](const Unused &unused) {
            for (QTcpSocket *each : unused) {
                each->write(closes);
                each->disconnectFromHost();
            }
        }) << 0.1 << false << accepts;
        QTest::newRow("the server has crashed") << Change([](const Unused &unused) {
            for (QTcpSocket *each : unused)
                each->abort();
        }) << 0.1 << false << accepts;
        QTest::newRow("maybe forgotten by a router")
            << Change([](const Unused &) {}) << 4.1 << false << accepts;
        QTest::newRow("the device has left the Wi-Fi")
            << Change([](const Unused &) { QVERIFY(disconnectFrom("10.7.0.2") && connectBy("10.7.0.3")); })
            << 0. << false << accepts;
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
            QCOMPARE(accepted, isLost && !isReadOnly ? 1 : 2);
            QStringList arrived{"number=1", "number=2"};
            if (isLost && isReadOnly)
                arrived << "number=2";
            QCOMPARE(server.arrived, arrived);
            if (server.usesOpen) {
                QTRY_VERIFY(server.unused.isEmpty()); // the user no longer waits
                const HttpReplyPtr background = HttpClient::send(form);
                QTRY_VERIFY(background->succeeded());
                QVERIFY(server.unused.isEmpty());
            }
            disconnectFrom("10.7.0.2");
            disconnectFrom("10.7.0.3");
        }
        owner->destroyNow();
    }

    // The device leaves the Wi-Fi while the server works on two requests, and only finds another line later.
    void aLostLineEndsItsRequests()
    {
        const double patience = std::exchange(HttpClient::patience, 0.4);
        QVERIFY(connectBy("10.7.0.2"));
        QTcpServer silent;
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
        QTest::qWait(2500);
        QCOMPARE(byWifi->state(), HttpReply::Running); // the Wi-Fi may return
        QVERIFY(connectBy("10.7.0.3"));
        QTRY_COMPARE(byWifi->state(), HttpReply::Failed);
        QCOMPARE(onDevice->state(), HttpReply::Running);
        onDevice->abort();
        HttpClient::patience = patience;
    }

private:
    const QTemporaryDir m_folder;
    const QString m_key = m_folder.filePath("key.pem"), m_certificate = m_folder.filePath("certificate.pem");
};

// Runs the test in a network of its own, where it may use the default ports and change addresses.
static int runAlone(int argc, char **argv)
{
    const uid_t user = getuid();
    s_isAlone = unshare(CLONE_NEWUSER | CLONE_NEWNET) == 0; // fails if the process has several threads
    if (s_isAlone)
        std::ofstream("/proc/self/uid_map") << "0 " << user << " 1";
    return runTest<tst_OwnNetwork, QCoreApplication>(argc, argv);
}

static const TestProgram ownNetwork("tst_OwnNetwork", runAlone);
#include "tst_OwnNetwork.moc"
