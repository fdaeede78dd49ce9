#include "app/SingleApp.h"

#include "platform/tree/Stage.h"
#include "shell/start/WelcomeController.h"

#include <QCryptographicHash>
#include <QDeadlineTimer>
#include <QFileInfo>
#include <QGuiApplication>
#include <QLocalServer>
#include <QLocalSocket>
#include <QTimer>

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

// The screen with the windows of this process.
QByteArray screen()
{
    const QString platform = QGuiApplication::platformName();
    return platform.toUtf8() + ' ' + qgetenv(platform == "xcb" ? "DISPLAY" : "WAYLAND_DISPLAY");
}

void answer(QLocalServer *server)
{
    while (QLocalSocket *start = server->nextPendingConnection()) {
        QObject::connect(start, &QLocalSocket::disconnected, start, &QObject::deleteLater);
        Stage::comeToFront();
        start->write(screen() + '\n');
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

// Restarts this process after the other app has ended. With SIGTERM, that saves its settings before.
void replace(const QLocalSocket *other, int signal)
{
    ucred process{};
    socklen_t size = sizeof(process);
    getsockopt(int(other->socketDescriptor()), SOL_SOCKET, SO_PEERCRED, &process, &size);
    if (process.pid <= 0) // it has ended by itself
        return restart();
    QObject::connect(other, &QLocalSocket::disconnected, restart);
    QTimer::singleShot(patience, restart); // claim() then offers to end it by force
    kill(process.pid, signal);
}

void offerToReplace(QLocalSocket *other)
{
    QObject::connect(other, &QLocalSocket::readyRead, restart); // it responds after all
    WelcomeController::Refuse({"[[Caretaker沒有回應]]",
                               "[[要結束已開啟的Caretaker並重新開啟嗎？尚未儲存的內容將會遺失。]]",
                               [other] { replace(other, SIGKILL); }});
}

void offerToMove(const QLocalSocket *other)
{
    WelcomeController::Refuse({"[[Caretaker已在其他螢幕開啟]]",
                               "[[要結束它並在這裡開啟嗎？尚未儲存的內容將會遺失。]]",
                               [other] { replace(other, SIGTERM); }});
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
        if (other->waitForReadyRead(int(end.remainingTime()))) {
            const QByteArray elsewhere = other->readAll().trimmed(); // empty if an earlier version runs
            if (elsewhere.isEmpty() || elsewhere == screen())
                return false;
            offerToMove(other);
            return true;
        }
        if (end.hasExpired()) {
            offerToReplace(other);
            return true;
        }
    }
    answerOthers(server);
    return true;
}
