#include "platform/net/HttpClient.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>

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

// Each user's cookies and connections, for as long as a request needs them.
QObject *s_sessions = nullptr;
std::shared_ptr<QNetworkAccessManager> s_session;

std::shared_ptr<QNetworkAccessManager> newSession()
{
    if (!s_sessions) {
        s_sessions = new QObject;
        // Connections need the application until they are closed.
        qAddPostRoutine([] {
            s_session.reset();
            delete std::exchange(s_sessions, nullptr);
        });
    }
    const QPointer session(new QNetworkAccessManager(s_sessions));
    return {session.data(), [session](QNetworkAccessManager *) { delete session.data(); }};
}

QString server(const HttpReplyPtr &reply) { return reply->url().scheme() + "://" + reply->url().authority(); }

} // namespace

HttpReplyPtr HttpClient::send(HttpRequest request)
{
    if (!s_session)
        s_session = newSession();
    // Freed later: it may still be in the middle of telling somebody.
    const HttpReplyPtr reply(new HttpReply(std::move(request), s_session),
                             [](HttpReply *done) { done->deleteLater(); });
    enqueue(reply);
    return reply;
}

void HttpClient::clearCookies() { s_session.reset(); }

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
        reply->start();
    }
}
