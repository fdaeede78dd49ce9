/*
 * Runs a small HTTP server on this device that takes the portal's code from a browser's redirect.
 * StartServer() listens, and answer() waits for the first line of a connection, sends a page back
 * and raises onCode if the line contains a code. EndServer() destroys the server.
 */
#include "core/signin/OAuthListenServer.h"

#include "core/tools/Debug2.h"
#include "platform/data/WholeFile.h"

#include <QRegularExpression>
#include <QTcpServer>
#include <QTcpSocket>

static std::unique_ptr<QTcpServer> s_server;

static void answer(QTcpSocket *browser)
{
    static const QRegularExpression target(QStringLiteral("^GET /return\\?\\S*code=(\\w+)"));
    // An incomplete line stays in the buffer until the next readyRead.
    if (!browser->canReadLine())
        return;
    // Header lines that arrive later would otherwise be answered as further requests.
    browser->disconnect(SIGNAL(readyRead()));
    const auto code = target.match(QString::fromLatin1(browser->readLine()));
    const QByteArray page =
        WholeFile::read(":/text/oauth.html")
            .value_or("%%%%")
            .replace("%%%%", code.hasMatch() ? "已收到登入資訊，您可以關閉此頁面並返回應用程式。"
                                             : "沒有可用的資源。");
    // Content-Length counts bytes, as `page` is UTF-8, where each of these Chinese characters
    // takes three.
    browser->write("HTTP/1.1 200 OK\r\nContent-Type: text/html; charset=utf-8\r\nConnection: close\r\n"
                   "Content-Length: " +
                   QByteArray::number(page.size()) + "\r\n\r\n" + page);
    browser->disconnectFromHost();
    if (code.hasMatch())
        OAuthListenServer::onCode.raise(code.captured(1));
}

void OAuthListenServer::StartServer()
{
    if (s_server)
        return;
    s_server = std::make_unique<QTcpServer>();
    QObject::connect(s_server.get(), &QTcpServer::newConnection, [] {
        QTcpSocket *browser = s_server->nextPendingConnection();
        QObject::connect(browser, &QTcpSocket::disconnected, browser, &QObject::deleteLater);
        QObject::connect(browser, &QTcpSocket::readyRead, browser, [browser] { answer(browser); });
    });
    if (!s_server->listen(QHostAddress::LocalHost, Port))
        Debug2::LogWarning(s_server->errorString());
}

void OAuthListenServer::EndServer() { s_server.reset(); }
