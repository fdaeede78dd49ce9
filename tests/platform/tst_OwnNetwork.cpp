#include "platform/net/HttpClient.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QProcess>
#include <QSslCertificate>
#include <QSslConfiguration>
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

} // namespace

class tst_OwnNetwork : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (!s_isAlone)
            QSKIP("This system doesn't allow a network of its own.");
        QVERIFY(ip("link set lo up"));
        QCOMPARE(
            QProcess::execute("openssl", {"req", "-x509", "-newkey", "rsa:2048", "-nodes", "-batch", "-subj",
                                          "/CN=127.0.0.1", "-addext", "subjectAltName=IP:127.0.0.1",
                                          "-keyout", m_key, "-out", m_certificate}),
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

    // The device leaves the Wi-Fi while the server works on two requests, and only finds another line later.
    void aLostLineEndsItsRequests()
    {
        const double patience = std::exchange(HttpClient::patience, 0.4);
        const auto connectBy = [](const QString &address) {
            return ip("address add " + address + "/32 dev lo") &&
                   ip("route replace local 10.7.0.1 dev lo table local src " + address);
        };
        QVERIFY(ip("address add 10.7.0.1/32 dev lo") && connectBy("10.7.0.2"));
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

        QVERIFY(ip("address delete 10.7.0.2/32 dev lo"));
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
