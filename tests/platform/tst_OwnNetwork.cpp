#include "platform/net/HttpClient.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QProcess>
#include <QSslCertificate>
#include <QSslConfiguration>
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

} // namespace

class tst_OwnNetwork : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (!s_isAlone)
            QSKIP("This system doesn't allow a network of its own.");
        QVERIFY(ip("link set lo up"));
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
        const QTemporaryDir folder;
        const QString key = folder.filePath("key.pem"), certificate = folder.filePath("certificate.pem");
        QCOMPARE(
            QProcess::execute("openssl", {"req", "-x509", "-newkey", "rsa:2048", "-nodes", "-batch", "-subj",
                                          "/CN=127.0.0.1", "-addext", "subjectAltName=IP:127.0.0.1",
                                          "-keyout", key, "-out", certificate}),
            0);
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setCaCertificates(QSslCertificate::fromPath(certificate));
        QSslConfiguration::setDefaultConfiguration(tls);

        std::vector<Received> received;
        httplib::SSLServer safe(qPrintable(certificate), qPrintable(key));
        const auto receive = [&](const auto &request, auto &, const auto &content) {
            received.push_back({request.method, request.get_header_value("Authorization"),
                                SentForm::read(request, content)});
        };
        safe.Post("/form", receive);
        safe.Patch("/form", receive);
        safe.Get("/form", [&](const auto &request, auto &) { received.push_back({request.method, {}, {}}); });
        QVERIFY(safe.bind_to_port("127.0.0.1", 443));
        std::thread listener([&] { safe.listen_after_bind(); });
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
        safe.stop();
        listener.join();
        QVERIFY2(reply->state() == HttpReply::Finished, qPrintable(reply->error()));
        QCOMPARE(reply->succeeded(), !arrives.isEmpty());
        QCOMPARE(received.size(), arrives.isEmpty() ? 0u : 1u);
        if (arrives.isEmpty())
            return;
        QCOMPARE(received[0].method, arrives.toStdString());
        QCOMPARE(received[0].form.fields.size(), status == 303 ? 0u : 1u);
        QCOMPARE(received[0].authorization, status == 303 ? "" : "Bearer token");
    }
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
