#include "platform/net/HttpReply.h"

#include "platform/net/FormBody.h"
#include "platform/net/HttpClient.h"
#include "platform/net/SendQueue.h"
#include "platform/time/Clock.h"

#include <QFileInfo>
#include <QMetaEnum>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include <filesystem>

namespace {

constexpr int mostRedirects = 5;
constexpr qint64 fragment = 1024 * 1024;        // the most of a body that waits to be read
constexpr qint64 leastRead = 64 * 1024;         // Qt may not know how much there is
constexpr qint64 mostInMemory = 128 * fragment; // of one that doesn't go to a file
constexpr qint64 largeForm = 64 * 1024;
constexpr int looksEvery = 250; // ms

bool sameServer(const QUrl &a, const QUrl &b)
{
    return a.scheme() == b.scheme() && a.authority() == b.authority();
}

} // namespace

HttpReply::HttpReply(HttpRequest request, std::shared_ptr<QNetworkAccessManager> session)
    : m_request(std::move(request)), m_session(std::move(session))
{
    m_standstill.setSingleShot(true);
    m_upload.callOnTimeout(this, &HttpReply::lookAtUpload);
    m_standstill.callOnTimeout(this, &HttpReply::stand);
}

bool HttpReply::succeeded() const
{
    return m_state == Finished && ((m_status >= 200 && m_status < 300) || m_status == 304);
}

QString HttpReply::header(const QByteArray &name) const
{
    for (const auto &[key, value] : m_headers) {
        if (key.compare(name, Qt::CaseInsensitive) == 0)
            return QString::fromUtf8(value);
    }
    return {};
}

Wait HttpReply::end(double atMost) const { return ended({shared_from_this(), &m_ended}, atMost); }

void HttpReply::abort() { close(Aborted, "Request Aborted!"); }

void HttpReply::start()
{
    m_state = Running;
    if (!m_request.path.isEmpty()) {
        m_file.setFileName(m_request.path + ".part");
        if (!m_file.open(QIODevice::WriteOnly | QIODevice::Truncate | QIODevice::Unbuffered))
            return close(Failed, m_file.errorString());
    }

    QNetworkRequest request(m_request.url);
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    request.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    request.setRawHeader("Connection", "close");
    auto *body = new FormBody(m_request.fields, m_request.files);
    if (!body->contentType().isEmpty())
        request.setHeader(QNetworkRequest::ContentTypeHeader, body->contentType());
    for (const HttpRequest::Field &header : m_request.headers)
        request.setRawHeader(header.name.toUtf8(), header.value.toUtf8());

    m_reply = m_session->sendCustomRequest(request, m_request.method, body);
    body->setParent(m_reply);
    // Queued like Qt's own start of a request with a body: told before it, the limit would be lost.
    const auto limit = [reply = m_reply.data()] { reply->setReadBufferSize(fragment); };
    QMetaObject::invokeMethod(m_reply, limit, Qt::QueuedConnection);
    // Qt doesn't tell when a plain connection without a body stands: there one limit counts for both.
    m_connected = body->size() == 0 && m_request.url.scheme() == "http";
    m_size = body->size();
    m_handed = m_arrived = 0;
    listen();
}

double HttpReply::patience() const
{
    return m_connected ? m_request.silentSeconds : m_request.connectSeconds;
}

void HttpReply::alive()
{
    m_connected = true;
    m_still.start();
    stand();
}

// Called again when the time may be over.
void HttpReply::stand()
{
    const double still = double(m_still.elapsed()) / 1000;
    double left = patience() - still;
    if (m_request.isSmall) // others may be answered, on a slow line
        left =
            std::min(left, HttpRequest::answerSeconds - std::min(still, HttpClient::silence(m_request.url)));
    if (left > 0)
        return m_standstill.start(int(std::ceil(left * 1000)));
    if (m_request.isSmall)
        HttpClient::giveUp(*this);
    if (m_connected)
        close(TimedOut, "Processing the request Timed Out!");
    else
        close(ConnectionTimedOut, "Connection Timed Out!");
}

void HttpReply::listen()
{
    const auto alive = [this] { this->alive(); };
    const auto answers = [this] {
        this->alive();
        HttpClient::heard(*this);
    };
    m_ownConnection = false;
    connect(m_reply, &QNetworkReply::socketStartedConnecting, this, [this] { m_ownConnection = true; });
    connect(m_reply, &QNetworkReply::encrypted, this, answers);
    connect(m_reply, &QNetworkReply::requestSent, this, alive);
    connect(m_reply, &QNetworkReply::uploadProgress, this, alive);
    if (m_size >= largeForm) {
        connect(m_reply, &QNetworkReply::uploadProgress, this, [this](qint64 sent) { m_handed = sent; });
        m_upload.start(looksEvery);
    }
    connect(m_reply, &QNetworkReply::metaDataChanged, this, answers);
    connect(m_reply, &QNetworkReply::readyRead, this, answers);
    connect(m_reply, &QNetworkReply::readyRead, this, &HttpReply::receive);
    connect(m_reply, &QNetworkReply::downloadProgress, this,
            [this](qint64 received, qint64 total) { onProgress.raise(received, total); });
    connect(m_reply, &QNetworkReply::finished, this, &HttpReply::finish);
    m_still.start();
    stand();
}

// The system takes a photo at once and needs a minute to deliver it where the signal is weak.
void HttpReply::lookAtUpload()
{
    const qint64 arrived =
        m_handed - SendQueue::bytesTo(m_request.url.port(m_request.url.scheme() == "https" ? 443 : 80));
    if (arrived <= m_arrived)
        return;
    m_arrived = arrived;
    alive();
    HttpClient::heard(*this);
    onUpload.raise(m_arrived, m_size);
}

void HttpReply::receive()
{
    // A few packed bytes may become very many: they are unpacked a fragment at a time.
    const auto next = [this] { // Qt makes room for all that is asked for
        return m_reply->read(std::clamp(m_reply->bytesAvailable(), leastRead, fragment));
    };
    for (QByteArray bytes; !m_ended && !(bytes = next()).isEmpty();) {
        if (!m_file.isOpen())
            m_body += bytes;
        else if (m_file.write(bytes) != bytes.size())
            close(Failed, m_file.errorString());
        if (m_body.size() > mostInMemory)
            close(Failed, "The answer doesn't end!");
    }
}

void HttpReply::finish()
{
    m_status = m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const QNetworkReply::NetworkError error = m_reply->error();
    // Progress is told of connections that fail, too.
    static const QList<QNetworkReply::NetworkError> nobodyThere{
        QNetworkReply::ConnectionRefusedError, QNetworkReply::HostNotFoundError,
        QNetworkReply::TemporaryNetworkFailureError, QNetworkReply::UnknownNetworkError};
    m_connected &= !nobodyThere.contains(error);
    // Qt also takes a refusal for an error, and a redirect that wants the same body again.
    const bool answered = m_status >= 400 || (m_status >= 300 && error == QNetworkReply::ContentReSendError);
    if (error == QNetworkReply::TimeoutError)
        return close(ConnectionTimedOut, "Connection Timed Out!");
    // After each answer the server closes the connection, and Qt may take a closed one for the next request:
    // nobody has read that.
    const bool isClosed =
        error == QNetworkReply::ContentReSendError || error == QNetworkReply::RemoteHostClosedError;
    if (isClosed && !m_status && !m_ownConnection)
        return sendAgain(m_request.url);
    if (error != QNetworkReply::NoError && !answered) {
        const char *name = QMetaEnum::fromType<QNetworkReply::NetworkError>().valueToKey(error);
        return close(Failed, m_reply->errorString() + '\n' + name);
    }
    m_headers = m_reply->rawHeaderPairs();
    if (redirect(QUrl::fromEncoded(m_reply->rawHeader("Location"))))
        return;
    receive();
    close(Finished);
}

bool HttpReply::redirect(const QUrl &target)
{
    static const QList<int> statuses{301, 302, 303, 307, 308};
    const QUrl next = m_request.url.resolved(target);
    const bool lessSafe = next.scheme() != "https" && next.scheme() != m_request.url.scheme();
    const bool becomesGet = m_status == 303 || (m_status < 303 && m_request.method == "POST");
    const bool keepsForm = !becomesGet && !(m_request.fields.isEmpty() && m_request.files.isEmpty());
    if (!statuses.contains(m_status) || target.isEmpty() || lessSafe || m_redirects == mostRedirects ||
        (keepsForm && !sameServer(next, m_request.url))) // it may hold secrets
        return false;

    ++m_redirects;
    if (becomesGet) {
        m_request.method = "GET";
        m_request.fields.clear();
        m_request.files.clear();
    }
    if (!sameServer(next, m_request.url)) {
        m_request.headers.removeIf([](const HttpRequest::Field &header) {
            return header.name.compare("Authorization", Qt::CaseInsensitive) == 0;
        });
    }
    sendAgain(next);
    return true;
}

void HttpReply::sendAgain(const QUrl &target)
{
    hangUp();
    m_body.clear();
    if (m_file.isOpen())
        m_file.remove();
    const HttpReplyPtr self = shared_from_this(); // maybe nobody waits for it any more
    HttpClient::release(self);
    m_request.url = target;
    m_state = Waiting;
    HttpClient::enqueue(self);
}

void HttpReply::hangUp()
{
    m_standstill.stop();
    m_upload.stop();
    if (!m_reply)
        return;
    m_reply->disconnect(this);
    m_reply->abort();
    m_reply->deleteLater();
    m_reply = nullptr;
}

void HttpReply::close(State state, const QString &error)
{
    if (m_ended)
        return;
    hangUp();
    m_state = state;
    m_error = error;
    if (state != Finished)
        m_body.clear();
    if (m_file.isOpen())
        keepFile();
    m_ended = true;
    HttpClient::release(shared_from_this());
    Clock::wake(); // a task may wait for it
}

void HttpReply::keepFile()
{
    m_file.close();
    if (m_state != Finished || m_status / 100 != 2) {
        m_file.remove();
        return;
    }
    std::error_code error;
    std::filesystem::rename(m_file.filesystemFileName(), QFileInfo(m_request.path).filesystemFilePath(),
                            error);
    if (error) {
        m_state = Failed;
        m_error = QString::fromStdString(error.message());
        m_file.remove();
    }
}
