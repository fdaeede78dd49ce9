#include "platform/net/HttpClient.h"

#include "platform/net/HostNames.h"
#include "platform/net/OwnConnections.h"
#include "platform/net/SpareConnection.h"
#include "platform/net/TlsSessions.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>

#include <chrono>

namespace {

constexpr double gap = 1; // seconds; requests with a shorter gap count as one activity

double now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

struct Line {
    QList<HttpReplyPtr> running;
    QList<HttpReplyPtr> waiting;
    QList<SpareConnection> spare; // the oldest one first
};

// By scheme, host and port. Never destroyed, because replies may still exist while the program ends.
QHash<QString, Line> &lines()
{
    static auto *lines = new QHash<QString, Line>;
    return *lines;
}

double s_heard = 0; // time of the last progress, or of the first request after a pause
double s_ended = 0; // time when the last request ended

// How long pending requests have made no progress, in seconds.
double silence()
{
    const bool isIdle = now() > s_ended + gap &&
                        std::ranges::all_of(lines(), [](const Line &line) { return line.running.isEmpty(); });
    return isIdle ? 0 : now() - s_heard;
}

// A user who waits for a task.
struct Attendance {
    explicit Attendance(const TaskHandle &task) : task(task) { all.append(this); }
    ~Attendance()
    {
        all.removeOne(this);
        if (all.isEmpty())
            HttpClient::closeSpare();
    }
    Q_DISABLE_COPY_MOVE(Attendance)

    const TaskHandle task;
    double heard = now();       // time of the last progress of its requests, or when it had none
    std::optional<double> busy; // since when servers have been too busy for its requests
    static inline QList<Attendance *> all;
};

// Servers with an invalid certificate, without the scheme: a request by http may have been redirected to
// https.
QSet<QString> s_distrusted;

// Http addresses without their query: see hasMovedToTls().
QSet<QUrl> s_movedToTls;

QObject *s_sessions = nullptr;
// Of the current user. Requests keep those of an earlier user alive.
std::shared_ptr<QNetworkCookieJar> s_cookies;

// The minimum time to wait. Without it, a wait that begins during a silence would end at once.
double least() { return HttpClient::patience * 3 / 8; }

QString server(const QUrl &url) { return url.scheme() + "://" + url.authority(); }

} // namespace

// Each request has a session, and thus a connection, of its own.
std::shared_ptr<QNetworkAccessManager> HttpClient::newSession()
{
    if (!s_sessions) {
        s_sessions = new QObject;
        // Connections must be closed before the application object is destroyed.
        qAddPostRoutine([] { delete std::exchange(s_sessions, nullptr); });
    }
    const QPointer session(new QNetworkAccessManager(s_sessions));
    QObject::connect(session, &QNetworkAccessManager::encrypted, session, &OwnConnections::sendAtOnce);
    return {session.data(), [session](QNetworkAccessManager *) { delete session.data(); }};
}

void HttpClient::shareCookies(QNetworkAccessManager &session, QNetworkCookieJar &cookies)
{
    session.setCookieJar(&cookies);
    cookies.setParent(nullptr);
}

HttpReplyPtr HttpClient::send(HttpRequest request)
{
    if (!s_cookies)
        s_cookies = std::make_shared<QNetworkCookieJar>();
    // Deleted later, because it may still be calling a listener.
    const HttpReplyPtr reply(new HttpReply(std::move(request), s_cookies),
                             [](HttpReply *done) { done->deleteLater(); });
    enqueue(reply);
    return reply;
}

void HttpClient::clearCookies()
{
    s_cookies.reset();
    TlsSessions::clear();
    s_movedToTls.clear();
}

void HttpClient::enqueue(const HttpReplyPtr &reply)
{
    QList<HttpReplyPtr> &waiting = lines()[server(reply->url())].waiting;
    waiting.insert(reply->m_request.isReadOnly ? 0 : waiting.size(), reply);
    startNext(reply->url());
}

void HttpClient::release(const HttpReplyPtr &reply)
{
    Line &line = lines()[server(reply->url())];
    line.waiting.removeOne(reply);
    if (line.running.removeOne(reply))
        s_ended = now();
    startNext(reply->url());
}

// Stalled and read-only requests don't count towards the limit of connections, and read-only ones ignore it.
void HttpClient::startNext(const QUrl &url)
{
    const auto isNext = [](const Line &line) {
        const auto counts = [](const HttpReplyPtr &reply) {
            return !reply->m_request.isReadOnly && !reply->isStalled();
        };
        const auto moving = std::ranges::count_if(line.running, counts);
        return !line.waiting.isEmpty() &&
               (moving < connectionsPerServer || line.waiting.first()->m_request.isReadOnly);
    };
    while (isNext(lines()[server(url)])) {
        if (silence() == 0)
            s_heard = now();
        Line &line = lines()[server(url)];
        const HttpReplyPtr reply = line.waiting.takeFirst();
        line.running.append(reply);
        reply->start();
        // Queued, because the task that sends the request doesn't wait for it yet.
        const auto prepareNext = [each = reply.get()] {
            HostNames::find(each->url(), each, [each](const QString &error) {
                if (error.isEmpty())
                    openSpare(*each);
            });
        };
        QMetaObject::invokeMethod(reply.get(), prepareNext, Qt::QueuedConnection);
    }
}

// Opens connections for the next requests, if a user waits for this one.
void HttpClient::openSpare(const HttpReply &reply)
{
    constexpr qsizetype most = 3; // enough for one request after the other
    const auto needsIt = [&](const Attendance *attendance) { return attendance->task.needs(reply.m_ended); };
    if (reply.url().scheme() != "https" || std::ranges::none_of(Attendance::all, needsIt))
        return;
    Line &line = lines()[server(reply.url())];
    line.spare.removeIf(std::not_fn(&SpareConnection::isFresh));
    while (line.spare.size() < std::min(most, connectionsPerServer - line.running.size()))
        line.spare.append({newSession(), reply.url()});
}

std::optional<SpareConnection> HttpClient::takeSpare(const QUrl &url)
{
    QList<SpareConnection> &spare = lines()[server(url)].spare;
    spare.removeIf(std::not_fn(&SpareConnection::isFresh));
    if (!spare.isEmpty() && OwnConnections::areLost())
        spare.clear();
    return spare.isEmpty() ? std::nullopt : std::optional(spare.takeFirst());
}

void HttpClient::closeSpare()
{
    for (Line &line : lines())
        line.spare.clear();
}

void HttpClient::noteProgress(const HttpReply &reply)
{
    s_heard = now();
    HostNames::noteProgress();
    for (Attendance *attendance : std::as_const(Attendance::all)) {
        if (attendance->task.needs(reply.m_ended))
            attendance->heard = s_heard;
    }
}

void HttpClient::noteAnswer(const HttpReply &reply)
{
    for (Attendance *attendance : std::as_const(Attendance::all)) {
        if (!attendance->task.needs(reply.m_ended))
            continue;
        if (!reply.wasBusy())
            attendance->busy.reset();
        else if (!attendance->busy)
            attendance->busy = now();
    }
}

bool HttpClient::asks(const TaskHandle &task)
{
    const auto needed = [&](const HttpReplyPtr &reply) { return task.needs(reply->m_ended); };
    return std::ranges::any_of(lines(), [&](const Line &line) {
        return std::ranges::any_of(line.running, needed) || std::ranges::any_of(line.waiting, needed);
    });
}

bool HttpClient::isSilent() { return silence() >= least(); }

TaskOf<bool> HttpClient::attend(TaskHandle task, double atMost)
{
    Attendance attendance(task);
    const double begin = now();
    while (task.running()) {
        double silent = 0;
        if (asks(task))
            silent = std::max(now() - attendance.heard, silence());
        else
            attendance.heard = now();
        if (attendance.busy)
            silent = std::max(silent, now() - *attendance.busy);
        const double waited = now() - begin;
        const double left = std::min(std::max(patience - silent, least() - waited), atMost - waited);
        if (left <= 0)
            co_return false;
        co_await ended(task.ended(), std::min(left, gap));
    }
    co_return true;
}

bool HttpClient::distrusts(const QUrl &address) { return s_distrusted.contains(address.authority()); }

void HttpClient::setDistrust(const QUrl &address, bool isInvalid)
{
    if (isInvalid)
        s_distrusted.insert(address.authority());
    else
        s_distrusted.remove(address.authority());
}

bool HttpClient::hasMovedToTls(const QUrl &address)
{
    return s_movedToTls.contains(address.adjusted(QUrl::RemoveQuery));
}

void HttpClient::setMovedToTls(const QUrl &address, bool hasMoved)
{
    if (hasMoved)
        s_movedToTls.insert(address.adjusted(QUrl::RemoveQuery));
    else
        s_movedToTls.remove(address.adjusted(QUrl::RemoveQuery));
}

void HttpClient::hurry()
{
    for (const Line &line : std::as_const(lines())) {
        for (const HttpReplyPtr &reply : QList(line.running))
            reply->repeatBeside();
    }
}
