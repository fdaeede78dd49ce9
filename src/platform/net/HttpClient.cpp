#include "platform/net/HttpClient.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>

namespace {

constexpr qsizetype connectionsPerServer = 5;

struct Line {
    QList<HttpReplyPtr> running;
    QList<HttpReplyPtr> waiting;
};

// By scheme, host and port. Never destroyed: replies may outlive the program's end.
QHash<QString, Line> &lines()
{
    static auto *lines = new QHash<QString, Line>;
    return *lines;
}

QNetworkAccessManager *s_manager = nullptr;

QNetworkAccessManager &manager()
{
    if (!s_manager) {
        s_manager = new QNetworkAccessManager;
        // Its connections need the application until they are closed.
        qAddPostRoutine([] { delete std::exchange(s_manager, nullptr); });
    }
    return *s_manager;
}

QString server(const HttpReplyPtr &reply) { return reply->url().scheme() + "://" + reply->url().authority(); }

} // namespace

HttpReplyPtr HttpClient::send(HttpRequest request)
{
    // Freed later: it may still be in the middle of telling somebody.
    const HttpReplyPtr reply(new HttpReply(std::move(request)), [](HttpReply *done) { done->deleteLater(); });
    enqueue(reply);
    return reply;
}

void HttpClient::clearCookies() { manager().setCookieJar(new QNetworkCookieJar); }

void HttpClient::enqueue(const HttpReplyPtr &reply)
{
    lines()[server(reply)].waiting.append(reply);
    startNext(server(reply));
}

void HttpClient::release(const HttpReplyPtr &reply)
{
    Line &line = lines()[server(reply)];
    line.waiting.removeOne(reply);
    line.running.removeOne(reply);
    startNext(server(reply));
}

void HttpClient::startNext(const QString &server)
{
    while (lines()[server].running.size() < connectionsPerServer && !lines()[server].waiting.isEmpty()) {
        const HttpReplyPtr reply = lines()[server].waiting.takeFirst();
        lines()[server].running.append(reply);
        reply->start(manager());
    }
}
