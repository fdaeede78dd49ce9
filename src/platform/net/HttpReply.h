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
class QNetworkReply;

// The answer to a request, from the moment it is asked for. A task waits for it: `co_await reply->end();`
class HttpReply : public QObject, public std::enable_shared_from_this<HttpReply> {
    Q_OBJECT

public:
    enum State {
        Waiting, // for one of the connections to its server
        Running,
        Finished, // the server answered, whatever the status
        Failed,
        Aborted, // by this device, which may have no room for the answer
        ConnectionTimedOut,
        TimedOut
    };

    State state() const { return m_state; }
    bool succeeded() const;                      // finished, with a status from 200 to 299, or 304
    bool reached() const { return m_connected; } // somebody was there to hear the request
    bool unanswered() const { return !m_connected || m_state == TimedOut; }
    bool keptSilent() const { return m_state == TimedOut || m_state == ConnectionTimedOut; }
    int status() const { return m_status; }
    QByteArray body() const { return m_body; }
    QString header(const QByteArray &name) const; // empty when it is missing
    QString error() const { return m_error; }     // why it didn't finish
    QUrl url() const { return m_request.url; }    // the last one, after redirects

    Event<qint64, qint64> onProgress; // bytes received, and in all (-1 while unknown)
    Event<qint64, qint64> onUpload;   // bytes of a large form that the server has, and in all

    Wait end(double atMost = std::numeric_limits<double>::infinity()) const;
    void abort();

private:
    friend class HttpClient;

    using Session = std::shared_ptr<QNetworkAccessManager>;

    HttpReply(HttpRequest request, Session session);
    void start(bool beside); // the connections that its session allows
    void ask(QNetworkAccessManager &session);
    QNetworkAccessManager &another(); // session with the same cookies
    void askAgain();
    void listen(QNetworkReply *attempt);
    void choose(QNetworkReply *attempt); // it answers first
    void drop(QNetworkReply *attempt);
    void lookAtUpload();
    void alive(); // the request isn't at a standstill
    void checkTimeout();
    double idleSeconds() const; // for so many seconds
    bool isStalled() const;     // so long that nobody should wait in line behind it
    void receive();             // into the file, or into memory
    void finish(QNetworkReply *attempt);
    void read();
    bool redirect(const QUrl &target);
    void hangUp();
    void sendAgain(const QUrl &target);
    void close(State state, const QString &error = {});
    void keepFile(); // or throws it away

    HttpRequest m_request;
    const Session m_session;
    QList<Session> m_others;
    State m_state = Waiting;
    bool m_ended = false;
    int m_status = 0;
    int m_redirects = 0;
    QByteArray m_body;
    QList<std::pair<QByteArray, QByteArray>> m_headers;
    QString m_error;
    QList<QPointer<QNetworkReply>> m_attempts; // while it runs
    QPointer<QNetworkReply> m_reply;           // the one that answers
    QTimer m_standstill;
    QElapsedTimer m_still; // since it last moved
    QTimer m_upload;       // looks at a large form on its way
    qint64 m_size = 0;
    qint64 m_handed = 0; // to the system, of the form's bytes
    qint64 m_arrived = 0;
    bool m_connected = false;
    bool m_ownConnection = false; // not one that an earlier request left behind
    QFile m_file;                 // beside the one that was asked for, until it is complete
};

using HttpReplyPtr = std::shared_ptr<HttpReply>;
