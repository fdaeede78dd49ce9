#include "platform/net/HttpClient.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>

#include <chrono>

namespace {

constexpr qsizetype connectionsPerServer = 5;
constexpr double pause = 1; // seconds, at most, between two requests of one task

double now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

struct Line {
    QList<HttpReplyPtr> running;
    QList<HttpReplyPtr> waiting;
    double heard = 0; // when something moved, or somebody began to wait
    double ended = 0; // when the last request did

    bool isIdle() const { return running.isEmpty() && now() > ended + pause; }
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

QString server(const QUrl &url) { return url.scheme() + "://" + url.authority(); }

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
    QList<HttpReplyPtr> &waiting = lines()[server(reply->url())].waiting;
    waiting.insert(reply->m_request.isSmall ? 0 : waiting.size(), reply);
    startNext(server(reply->url()));
}

void HttpClient::release(const HttpReplyPtr &reply)
{
    Line &line = lines()[server(reply->url())];
    line.waiting.removeOne(reply);
    if (line.running.removeOne(reply))
        line.ended = now();
    startNext(server(reply->url()));
}

void HttpClient::startNext(const QString &server)
{
    const auto isNext = [](const Line &line) {
        return !line.waiting.isEmpty() &&
               (line.running.size() < connectionsPerServer || line.waiting.first()->m_request.isSmall);
    };
    while (isNext(lines()[server])) {
        Line &line = lines()[server];
        const HttpReplyPtr reply = line.waiting.takeFirst();
        if (line.isIdle())
            line.heard = now();
        line.running.append(reply);
        reply->start();
    }
}

void HttpClient::heard(const HttpReply &reply) { lines()[server(reply.url())].heard = now(); }

double HttpClient::silence(const QUrl &url)
{
    const Line line = lines().value(server(url));
    return line.isIdle() ? 0 : now() - line.heard;
}

TaskOf<bool> HttpClient::attend(TaskHandle task, QUrl server, double patience)
{
    constexpr double least = 3; // older requests may wait in vain where this task is answered
    const double begin = now();
    while (task.running()) {
        const double left = std::max(patience - silence(server), std::min(patience, least) - (now() - begin));
        if (left <= 0)
            co_return false;
        co_await ended(task.ended(), left);
    }
    co_return true;
}

void HttpClient::giveUp(const HttpReply &small)
{
    if (silence(small.url()) < std::min(small.patience(), HttpRequest::answerSeconds))
        return; // only this one isn't answered
    const Line line = lines().value(server(small.url()));
    for (const HttpReplyPtr &reply : line.waiting + line.running) {
        if (reply.get() != &small)
            reply->close(HttpReply::TimedOut, "Nobody answers!");
    }
}
