#include "app/SingleApp.h"

#include "platform/tree/Stage.h"
#include "shell/start/WelcomeController.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDeadlineTimer>
#include <QFileInfo>
#include <QLocalServer>
#include <QLocalSocket>

#include <csignal>
#include <sys/socket.h>
#include <unistd.h>

namespace {

constexpr int patience = 15'000; // milliseconds; an app that is ending may need ten seconds

// The name of a socket that isn't a file. The system frees it when its process ends, even after a crash.
QString nameOf(const QString &folder)
{
    const QByteArray path = QFileInfo(folder).canonicalFilePath().toUtf8();
    return "caretaker-" + QCryptographicHash::hash(path, QCryptographicHash::Sha256).toHex();
}

void answer(QLocalServer *server)
{
    while (QLocalSocket *start = server->nextPendingConnection()) {
        QObject::connect(start, &QLocalSocket::disconnected, start, &QObject::deleteLater);
        Stage::comeToFront();
        start->write("\n");
    }
}

void answerOthers(QLocalServer *server)
{
    // Starts get no answer once the app has begun to end, and wait until it has ended. The connection is
    // queued because exit() may already have been called.
    QObject::connect(
        server, &QLocalServer::newConnection, server, [server] { answer(server); }, Qt::QueuedConnection);
    QObject::connect(QCoreApplication::instance(), &QCoreApplication::aboutToQuit, server,
                     [server] { server->disconnect(); });
}

void restart()
{
    QByteArrayList texts;
    for (const QString &argument : QCoreApplication::arguments())
        texts << argument.toLocal8Bit();
    std::vector<char *> arguments;
    for (QByteArray &text : texts)
        arguments.push_back(text.data());
    arguments.push_back(nullptr);
    execv(QCoreApplication::applicationFilePath().toLocal8Bit().constData(), arguments.data());
    QCoreApplication::exit(); // the program can't be started any more
}

void replace(const QLocalSocket *other)
{
    ucred process{};
    socklen_t size = sizeof(process);
    getsockopt(int(other->socketDescriptor()), SOL_SOCKET, SO_PEERCRED, &process, &size);
    if (process.pid > 0) // otherwise it has ended by itself
        kill(process.pid, SIGKILL);
    restart();
}

void offerToReplace(QLocalSocket *other)
{
    // It has come to the front after all.
    QObject::connect(other, &QLocalSocket::readyRead, [] { QCoreApplication::exit(); });
    WelcomeController::Refuse({"[[Caretaker沒有回應]]",
                               "[[要結束已開啟的Caretaker並重新開啟嗎？尚未儲存的內容將會遺失。]]",
                               [other] { replace(other); }});
}

} // namespace

bool SingleApp::claim(const QString &folder)
{
    const QString name = nameOf(folder);
    auto *server = new QLocalServer; // never deleted, as the app still saves after the end of its event loop
    server->setSocketOptions(QLocalServer::AbstractNamespaceOption);
    auto *other = new QLocalSocket(QCoreApplication::instance());
    other->setSocketOptions(QLocalSocket::AbstractNamespaceOption);

    const QDeadlineTimer end(patience);
    while (!server->listen(name)) {
        if (server->serverError() != QAbstractSocket::AddressInUseError)
            return true; // the system doesn't offer such names
        other->abort();
        other->connectToServer(name);
        if (other->waitForReadyRead(int(end.remainingTime())))
            return false;
        if (end.hasExpired()) {
            offerToReplace(other);
            return true;
        }
    }
    answerOthers(server);
    return true;
}
