#include "platform/inspector/Inspector.h"

#include "platform/inspector/Requests.h"
#include "platform/tree/Stage.h"

#include <QJsonDocument>
#include <QLocalServer>
#include <QLocalSocket>
#include <QQueue>
#include <QQuickWindow>

#include <filesystem>

namespace {

class Server : public QLocalServer {
public:
    explicit Server(QObject *parent) : QLocalServer(parent)
    {
        // With this option Qt creates the socket under another name and renames it when it accepts
        // connections.
        setSocketOptions(UserAccessOption);
        connect(this, &QLocalServer::newConnection, this, [this] { accept(nextPendingConnection()); });
    }

private:
    void accept(QLocalSocket *client)
    {
        connect(client, &QLocalSocket::disconnected, client, &QObject::deleteLater);
        connect(client, &QLocalSocket::readyRead, this, [this, client] {
            while (client->canReadLine())
                m_asked.enqueue({client, client->readLine()});
            QMetaObject::invokeMethod(this, [this] { serve(); }, Qt::QueuedConnection);
        });
    }

    // Handles requests one at a time. Slow requests run the event loop, which may deliver further ones.
    void serve()
    {
        if (std::exchange(m_serving, true))
            return;
        while (!m_asked.isEmpty()) {
            const auto [client, line] = m_asked.dequeue();
            const QJsonObject reply = Requests::answer(QJsonDocument::fromJson(line).object());
            if (client) {
                client->write(QJsonDocument(reply).toJson(QJsonDocument::Compact) + '\n');
                client->flush();
            }
        }
        m_serving = false;
    }

    QQueue<std::pair<QPointer<QLocalSocket>, QByteArray>> m_asked;
    bool m_serving = false;
};

} // namespace

bool Inspector::open(const QString &socketPath)
{
    Requests::countDrawnFrames();
    std::error_code ignored;
    if (std::filesystem::is_socket(socketPath.toStdString(), ignored))
        QLocalServer::removeServer(socketPath); // left by a process that was killed
    auto *server = new Server(Stage::window());
    return server->listen(socketPath);
}
