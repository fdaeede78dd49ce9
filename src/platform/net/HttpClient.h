#pragma once

#include "platform/net/HttpReply.h"

class QNetworkCookieJar;
class SpareConnection;

// Sends HTTP requests. The requests of a user share cookies and a limited number of connections per server;
// further requests are queued. Failed requests aren't retried, and only those that change nothing may reach
// the server twice: see HttpRequest::isSafe() and hurry().
class HttpClient {
public:
    static HttpReplyPtr send(HttpRequest request);
    static constexpr qsizetype connectionsPerServer = 5;
    // Call it when the user changes. Pending requests keep the old cookies. Also forgets redirects to https.
    static void clearCookies();

    // The time that users wait is independent of the timeout of a request. After this many seconds without
    // progress of the requests that a task depends on, attend() stops waiting, and the task continues in the
    // background. A busy server makes no progress. If no server has responded to any request lately, attend()
    // only waits 3/8 of this time.
    static inline double patience = 8;
    // Waits for the task, at most this many seconds; false if it continues in the background. Meanwhile, it
    // opens connections before the task's next requests need them: see SpareConnection.
    static TaskOf<bool> attend(TaskHandle task, double atMost = std::numeric_limits<double>::infinity());
    static void closeSpare(); // closes those that no request has taken
    static bool isSilent();   // no server has answered lately, so waiting now is pointless

    // Whether the certificate of this server was invalid at the last attempt, here or in a web page.
    static bool distrusts(const QUrl &server);
    static void setDistrust(const QUrl &server, bool isInvalid);

    // Repeats every pending read-only request on a new connection. The first answer counts.
    static void hurry();

private:
    friend class HttpReply;

    static std::shared_ptr<QNetworkAccessManager> newSession();
    static void shareCookies(QNetworkAccessManager &session, QNetworkCookieJar &cookies);
    static void openSpare(const HttpReply &reply);
    static std::optional<SpareConnection> takeSpare(const QUrl &url);
    static void enqueue(const HttpReplyPtr &reply);
    static void release(const HttpReplyPtr &reply); // frees its connection
    static void startNext(const QUrl &server);
    static void noteProgress(const HttpReply &reply);
    static void noteAnswer(const HttpReply &reply);
    static bool asks(const TaskHandle &task); // true if it depends on a pending request

    // Whether the server has redirected this http address to https and answered there. Requests then ask it
    // by https from the start, because some servers redirect before they have received the form, and close
    // the connection.
    static bool hasMovedToTls(const QUrl &address);
    static void setMovedToTls(const QUrl &address, bool hasMoved);
};
