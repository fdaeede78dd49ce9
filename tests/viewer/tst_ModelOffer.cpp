/*
 * Checks how many connections a model download holds while its panel is shown, when its server
 * never answers. The device first signs in at the practice company, then its deployment is
 * rewritten to lead to a local server that merely keeps a list of open sockets. The test reads the
 * length of that list as the download starts, falls silent, loses its connection and is finally
 * closed by the user.
 */
#include "ModelDevice.h"
#include "Seen.h"
#include "platform/net/HttpClient.h"
#include "storage/SignInListener.h"
#include "ui/widgets/UILoadingPanel.h"
#include "viewer/ViewerRoom.h"
#include "viewer/offer/ModelOffer.h"

#include <QTcpServer>
#include <QTcpSocket>

// A server that accepts connections, and never answers.
class SilentServer : public QTcpServer {
public:
    SilentServer()
    {
        // Without a port the system chooses a free one, which the test asks for with serverPort().
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket *socket = nextPendingConnection();
            open << socket;
            // Closed sockets leave the list, so its size is the number of connections open now.
            // The socket is still sending this signal, hence deleteLater() and not delete.
            connect(socket, &QTcpSocket::disconnected, this, [this, socket] {
                open.removeOne(socket);
                socket->deleteLater();
            });
        });
    }

    QList<QTcpSocket *> open;
};

class tst_ModelOffer : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        enterViewer();
        listenToSignIn();
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    // Each request has a connection of its own. While the user watches the progress, they are opened before
    // they are needed, also after the line was silent for longer than people wait.
    void connectionsAreOpenedAheadUntilThePanelIsClosed()
    {
        const QTemporaryDir folder;
        PracticeCompany company;
        const ModelDevice device(folder.path(), company.deployment());
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        SilentServer server;
        const QString address = QString("https://127.0.0.1:%1/").arg(server.serverPort());
        // Done after the sign-in, which needs a server that answers.
        const QByteArray safe = company.deployment().replace(company.address().toUtf8(), address.toUtf8());
        QVERIFY(WholeFile::write(folder.filePath("deployment.json"), safe));
        QCOMPARE(Deployment::Load(folder.filePath("deployment.json")), QString());
        // Shortened so that the silence passes quickly. The guard puts the old value back even
        // when a check leaves the test early.
        const double patience = std::exchange(HttpClient::patience, 0.4);
        const auto restore = qScopeGuard([=] { HttpClient::patience = patience; });

        const TaskHandle panel = TaskHost::Instance()->start(ModelOffer::download(false, {}));
        const auto hasOpen = [&](int count) {
            return [&server, count] { return server.open.size() == count; };
        };
        constexpr int ahead = 3;
        // One connection for the request itself and three in reserve, four in all.
        TestDevice::runUntil(hasOpen(1 + ahead));
        TestDevice::runUntil(hasOpen(1)); // the line is silent
        server.open.first()->abort();     // the request is repeated
        TestDevice::runUntil(hasOpen(1 + ahead));
        tapText("關閉");
        TestDevice::runUntil([&] { return !panel.running(); });
        // The reserve is not renewed once the panel is closed. The one that remains belongs to the
        // request, which StopSync() then ends.
        TestDevice::runUntil(hasOpen(1));
        ModelDBProcessor_V2::StopSync();
    }
};

QTEST_MAIN(tst_ModelOffer)
#include "tst_ModelOffer.moc"
