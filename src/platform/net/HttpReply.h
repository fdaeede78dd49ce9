#pragma once

#include "platform/net/HttpRequest.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"

#include <QElapsedTimer>
#include <QFile>
#include <QPointer>
#include <QTimer>

#include <limits>

class QNetworkAccessManager;
class QNetworkCookieJar;
class QNetworkReply;

// A request in progress and its response. Tasks wait for it with `co_await reply->end();`
class HttpReply : public QObject, public std::enable_shared_from_this<HttpReply> {
    Q_OBJECT

public:
    enum State {
        Waiting, // queued until a connection is free
        Running,
        Finished, // the server responded, with any status
        Failed,
        Aborted, // by the app, for example because the disk is full
        ConnectionTimedOut,
        TimedOut
    };

    State state() const { return m_state; }
    bool succeeded() const;                      // finished, with a status from 200 to 299, or 304
    bool reached() const { return m_connected; } // a connection was established
    bool unanswered() const { return !m_connected || m_state == TimedOut; }
    bool keptSilent() const { return m_state == TimedOut || m_state == ConnectionTimedOut; }
    bool wasBusy() const;     // the server asks to repeat the request later
    bool wasTooLarge() const; // the server refuses forms of this size
    bool wasRefused() const;  // the server refuses what the form contains
    // True if the body is a web page. The header doesn't tell, because servers also label JSON as HTML.
    bool hasPage() const;
    // True if the other side hasn't acknowledged the whole form. Only measured for large forms.
    bool isIncomplete() const;
    int status() const { return m_status; }
    QByteArray body() const { return m_body; }
    QString header(const QByteArray &name) const; // empty if missing
    QString error() const { return m_error; }     // the reason of a failure
    QUrl url() const { return m_request.url; }    // after redirects
    // True if a redirect between these addresses only asks for TLS. It keeps the whole request.
    static bool isSameOverTls(const QUrl &from, const QUrl &to);

    Event<qint64, qint64> onProgress; // received and total bytes; the total is -1 while unknown
    Event<qint64, qint64> onUpload;   // sent and total bytes, for large forms only

    Wait end(double atMost = std::numeric_limits<double>::infinity()) const;
    void abort();

private:
    friend class HttpClient;

    using Cookies = std::shared_ptr<QNetworkCookieJar>;
    using Session = std::shared_ptr<QNetworkAccessManager>;

    HttpReply(HttpRequest request, Cookies cookies);
    void start();
    void connectAndAsk();
    void ask(const Session &session);
    void repeatBeside();
    void listen(QNetworkReply *attempt);
    void choose(QNetworkReply *attempt); // keeps the first attempt that gets a response and drops the others
    void drop(QNetworkReply *attempt);
    void lookAtUpload();
    void alive(); // notes progress and restarts the timeout
    void checkTimeout();
    double idleSeconds() const; // seconds since the last progress
    bool isStalled() const;     // stalled: it no longer counts towards the limit of connections
    void receive();             // writes to the file or to memory
    void finish(QNetworkReply *attempt);
    void read();
    bool redirect(const QUrl &target);
    void hangUp();
    void startOver(const QUrl &target);
    void close(State state, const QString &error = {});
    void keepFile(); // moves the complete file to the requested path, or deletes it after a failure

    HttpRequest m_request;
    QUrl m_written; // the http address, while https is asked in its place
    const Cookies m_cookies;
    std::unique_ptr<QObject> m_lookup; // of the server's name
    QList<Session> m_sessions;         // one for each connection
    State m_state = Waiting;
    bool m_ended = false;
    int m_status = 0;
    int m_redirects = 0;
    QByteArray m_body;
    QList<std::pair<QByteArray, QByteArray>> m_headers;
    QString m_error;
    QList<QPointer<QNetworkReply>> m_attempts; // parallel attempts of the running request
    QPointer<QNetworkReply> m_reply;           // the attempt that got the response
    QTimer m_standstill;
    QElapsedTimer m_still; // since the last progress
    QTimer m_upload;       // measures the progress of a large form
    qint64 m_size = 0;
    qint64 m_handed = 0; // bytes of the form that the system has taken
    qint64 m_arrived = 0;
    int m_proxyPort = 0;    // 0 without a proxy
    qint64 m_delivered = 0; // by all large uploads through the proxy
    bool m_connected = false;
    bool m_hasSpare = false; // uses a connection that was opened before: see SpareConnection
    bool m_isAlone = false;  // only uses new connections, because a spare one was closed without a response
    QFile m_file;            // temporary file next to the requested one, renamed when complete
};

using HttpReplyPtr = std::shared_ptr<HttpReply>;
