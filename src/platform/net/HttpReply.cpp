#include "platform/net/HttpReply.h"

#include "platform/net/FormBody.h"
#include "platform/net/HostNames.h"
#include "platform/net/HttpClient.h"
#include "platform/net/OwnConnections.h"
#include "platform/net/Proxy.h"
#include "platform/net/SpareConnection.h"
#include "platform/net/TlsSessions.h"
#include "platform/time/Clock.h"

#include <QFileInfo>
#include <QMetaEnum>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include <filesystem>

namespace {

constexpr int mostRedirects = 5;
constexpr qint64 fragment = 1024 * 1024;     // size of the read buffer
constexpr qint64 leastRead = 64 * 1024;      // Qt may report fewer available bytes than there are
constexpr qint64 mostBytes = 128 * fragment; // limit for a response in memory
constexpr qint64 largeForm = 64 * 1024;
constexpr int looksEvery = 250; // ms

double standstill() { return HttpClient::patience / 2; } // seconds

bool sameServer(const QUrl &a, const QUrl &b)
{
    return a.scheme() == b.scheme() && a.authority() == b.authority();
}

// True if the server sent a response. Qt also reports HTTP errors and some redirects as failures.
bool isAnswer(const QNetworkReply &reply)
{
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    return reply.error() == QNetworkReply::NoError || status >= 400 ||
           (status >= 300 && reply.error() == QNetworkReply::ContentReSendError);
}

} // namespace

HttpReply::HttpReply(HttpRequest request, Cookies cookies)
    : m_request(std::move(request)), m_cookies(std::move(cookies))
{
    m_standstill.setSingleShot(true);
    m_upload.callOnTimeout(this, &HttpReply::lookAtUpload);
    m_standstill.callOnTimeout(this, &HttpReply::checkTimeout);
    if (HttpClient::hasMovedToTls(m_request.url)) {
        m_written = m_request.url;
        m_request.url.setScheme("https");
        m_request.url.setPort(-1);
    }
}

bool HttpReply::succeeded() const
{
    return m_state == Finished && ((m_status >= 200 && m_status < 300) || m_status == 304);
}

bool HttpReply::isSameOverTls(const QUrl &from, const QUrl &to)
{
    // Some servers write the default ports into addresses.
    return from.scheme() == "http" && to.scheme() == "https" && from.host() == to.host() &&
           from.port(80) == 80 && to.port(443) == 443;
}

bool HttpReply::wasBusy() const { return m_status == 429 || m_status == 503; }

bool HttpReply::wasTooLarge() const { return m_status == 413; }

// A web page comes from a program in front of the server, and says nothing about the form.
bool HttpReply::wasRefused() const
{
    return (m_status == 400 || m_status == 409 || m_status == 422) && !hasPage();
}

bool HttpReply::hasPage() const
{
    const QByteArray text = m_body.trimmed();
    return text.startsWith('<') || text.startsWith("\xEF\xBB\xBF<");
}

bool HttpReply::isIncomplete() const { return m_size >= largeForm && m_arrived < m_size; }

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
            return close(Aborted, m_file.errorString());
    }
    m_connected = false;
    m_handed = m_arrived = 0;
    const auto spare = m_isAlone ? std::nullopt : HttpClient::takeSpare(m_request.url);
    m_hasSpare = spare.has_value();
    if (!spare)
        return connectAndAsk();
    ask(spare->session());
    if (spare->isOpen())
        alive();
}

// Sends the request on a connection of its own.
void HttpReply::connectAndAsk()
{
    if (m_attempts.isEmpty()) {
        m_still.start();
        checkTimeout();
    }
    m_lookup = std::make_unique<QObject>();
    HostNames::find(m_request.url, m_lookup.get(), [this](const QString &error) {
        m_lookup.reset();
        if (error.isEmpty())
            ask(HttpClient::newSession());
        else if (m_attempts.isEmpty())
            close(Failed, error);
    });
}

void HttpReply::ask(const Session &session)
{
    m_sessions << session;
    HttpClient::shareCookies(*session, *m_cookies);
    QNetworkRequest request(m_request.url);
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    request.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    request.setRawHeader("Connection", "close");
    auto *body = new FormBody(m_request.fields, m_request.files);
    if (!body->contentType().isEmpty())
        request.setHeader(QNetworkRequest::ContentTypeHeader, body->contentType());
    for (const HttpRequest::Field &header : m_request.headers)
        request.setRawHeader(header.name.toUtf8(), header.value.toUtf8());

    if (m_request.url.scheme() == "https")
        request.setSslConfiguration(TlsSessions::configuration(m_request.url));

    QNetworkReply *attempt = session->sendCustomRequest(request, m_request.method, body);
    body->setParent(attempt);
    // Queued, because Qt starts requests with a body later and would reset the limit then.
    const auto limit = [attempt] { attempt->setReadBufferSize(fragment); };
    QMetaObject::invokeMethod(attempt, limit, Qt::QueuedConnection);
    // Qt doesn't report when a plain HTTP connection without a body is established. There, only silentSeconds
    // applies.
    m_connected |= body->size() == 0 && m_request.url.scheme() == "http";
    m_size = body->size();
    m_attempts << attempt;
    listen(attempt);
}

// Repeats the request on another connection, in case the first one is dead. The first response counts.
void HttpReply::repeatBeside()
{
    const double moment = HttpClient::patience / 8; // don't repeat a request that has just been sent
    constexpr int most = 5;
    if (m_request.isReadOnly && m_state == Running && m_attempts.size() < most && idleSeconds() > moment)
        connectAndAsk();
}

void HttpReply::choose(QNetworkReply *attempt)
{
    for (const auto &other : std::exchange(m_attempts, {attempt})) {
        if (other != attempt)
            drop(other);
    }
    if (std::exchange(m_reply, attempt) == attempt)
        return;
    m_body.clear();
    if (m_file.isOpen())
        m_file.resize(0);
}

void HttpReply::drop(QNetworkReply *attempt)
{
    if (!attempt)
        return;
    attempt->disconnect(this);
    attempt->manager()->disconnect(this);
    attempt->abort();
    attempt->deleteLater();
}

double HttpReply::idleSeconds() const { return double(m_still.elapsed()) / 1000; }

bool HttpReply::isStalled() const { return idleSeconds() >= standstill(); }

void HttpReply::alive()
{
    m_connected = true;
    m_still.start();
    checkTimeout();
}

// Checks for a timeout, and restarts the timer. A stalled request looks every second whether its connection
// is lost.
void HttpReply::checkTimeout()
{
    const double most = m_connected ? m_request.silentSeconds : m_request.connectSeconds;
    if (idleSeconds() < most) {
        const double next = std::min(most, isStalled() ? idleSeconds() + 1 : standstill());
        m_standstill.start(int(std::ceil((next - idleSeconds()) * 1000)));
        if (isStalled()) {
            OwnConnections::closeLost();
            HttpClient::startNext(m_request.url);
        }
    } else if (m_connected) {
        close(TimedOut, "Processing the request Timed Out!");
    } else {
        close(ConnectionTimedOut, "Connection Timed Out!");
    }
}

void HttpReply::listen(QNetworkReply *attempt)
{
    const auto alive = [this] { this->alive(); };
    const auto hears = [this] {
        this->alive();
        HttpClient::noteProgress(*this);
    };
    const auto answers = [this, hears, attempt] {
        choose(attempt);
        hears();
    };
    // The attempt itself doesn't report that a connection is open if that was begun before.
    connect(attempt->manager(), &QNetworkAccessManager::encrypted, this, hears);
    connect(attempt, &QNetworkReply::encrypted, this,
            [this] { HttpClient::setDistrust(m_request.url, false); });
    connect(attempt, &QNetworkReply::sslErrors, this,
            [this] { HttpClient::setDistrust(m_request.url, true); });
    connect(attempt, &QNetworkReply::requestSent, this, alive);
    connect(attempt, &QNetworkReply::uploadProgress, this, [this](qint64 sent) {
        if (sent == 0) // Qt reports this at the end, even if there was no connection
            return;
        m_handed = sent;
        this->alive();
    });
    if (m_size >= largeForm) {
        m_proxyPort = proxyOf(m_request.url).port();
        m_upload.start(looksEvery);
    }
    connect(attempt, &QNetworkReply::metaDataChanged, this, answers);
    connect(attempt, &QNetworkReply::readyRead, this, answers);
    connect(attempt, &QNetworkReply::readyRead, this, &HttpReply::receive);
    connect(attempt, &QNetworkReply::downloadProgress, this,
            [this](qint64 received, qint64 total) { onProgress.raise(received, total); });
    connect(attempt, &QNetworkReply::finished, this, [this, attempt] { finish(attempt); });
    m_still.start();
    checkTimeout();
}

// The system buffers a whole photo at once and may need a minute to deliver it. Progress is therefore
// measured by what the server has acknowledged.
void HttpReply::lookAtUpload()
{
    const int serverPort = m_request.url.port(m_request.url.scheme() == "https" ? 443 : 80);
    const qint64 arrived = m_handed - OwnConnections::unsentTo(m_proxyPort > 0 ? m_proxyPort : serverPort);
    // Qt hands the whole form to the connection with a proxy at once. Until the system has taken the last
    // part of it, all that is known is whether the upload makes progress.
    const qint64 delivered = m_proxyPort > 0 ? OwnConnections::deliveredTo(m_proxyPort) : 0;
    const bool moves = m_handed > 0 && delivered > std::exchange(m_delivered, delivered);
    if (arrived <= m_arrived && !moves)
        return;
    m_arrived = std::max(m_arrived, arrived);
    alive();
    HttpClient::noteProgress(*this);
    onUpload.raise(m_arrived, m_size);
}

void HttpReply::receive()
{
    // Read in fragments, because a small compressed response may expand to a very large one.
    const auto next = [this] { // Qt allocates as much as requested
        return m_reply->read(std::clamp(m_reply->bytesAvailable(), leastRead, fragment));
    };
    for (QByteArray bytes; !m_ended && !(bytes = next()).isEmpty();) {
        if (!m_file.isOpen())
            m_body += bytes;
        else if (m_file.write(bytes) != bytes.size())
            close(Aborted, m_file.errorString());
        if (std::max(m_body.size(), m_file.pos()) > mostBytes)
            close(Aborted, "The answer doesn't end!");
    }
}

void HttpReply::finish(QNetworkReply *attempt)
{
    const bool isRepeated = m_attempts.size() > 1 || m_lookup;
    if (isRepeated && !isAnswer(*attempt)) { // another attempt may still succeed
        m_attempts.removeOne(attempt);
        return drop(attempt);
    }
    choose(attempt);
    read();
}

void HttpReply::read()
{
    m_status = m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const QNetworkReply::NetworkError error = m_reply->error();
    // See ask(): without a body, the connection was only assumed.
    static const QList<QNetworkReply::NetworkError> nobodyThere{
        QNetworkReply::ConnectionRefusedError, QNetworkReply::HostNotFoundError,
        QNetworkReply::TemporaryNetworkFailureError, QNetworkReply::UnknownNetworkError,
        QNetworkReply::SslHandshakeFailedError};
    m_connected &= !nobodyThere.contains(error);
    if (error == QNetworkReply::TimeoutError)
        return close(ConnectionTimedOut, "Connection Timed Out!");
    // A server may close an open connection while the next request is on its way. Nobody can tell whether
    // that request has arrived, so only those that change nothing are repeated.
    // Since version 6.8, Qt may also report this while it receives the response.
    bool isClosed = error == QNetworkReply::ContentReSendError
                        ? !isAnswer(*m_reply)
                        : error == QNetworkReply::RemoteHostClosedError && !m_status;
    constexpr int requestTimeout = 408; // sent by some servers before they close an unused connection
    isClosed |= m_hasSpare && m_status == requestTimeout;
    if (isClosed && m_hasSpare)
        HttpClient::closeSpare(); // the others are probably lost, too
    if (isClosed && m_hasSpare && m_request.isSafe()) {
        m_isAlone = true;
        return startOver(m_request.url);
    }
    if (!isAnswer(*m_reply)) {
        const char *name = QMetaEnum::fromType<QNetworkReply::NetworkError>().valueToKey(error);
        return close(Failed, m_reply->errorString() + '\n' + name);
    }
    m_headers = m_reply->rawHeaderPairs();
    if (m_request.url.scheme() == "https")
        TlsSessions::keep(m_request.url, m_reply->sslConfiguration());
    if (!m_written.isEmpty())
        HttpClient::setMovedToTls(m_written, true);
    if (redirect(QUrl::fromEncoded(m_reply->rawHeader("Location"))))
        return;
    receive();
    HttpClient::noteAnswer(*this);
    close(Finished);
}

bool HttpReply::redirect(const QUrl &target)
{
    static const QList<int> statuses{301, 302, 303, 307, 308};
    const QUrl next = m_request.url.resolved(target);
    const bool lessSafe = next.scheme() != "https" && next.scheme() != m_request.url.scheme();
    // With status 303, the server has already taken the form.
    const bool keepsAll = m_status != 303 && isSameOverTls(m_request.url, next);
    const bool staysHere = keepsAll || sameServer(next, m_request.url);
    const bool becomesGet = m_status == 303 || (m_status < 303 && m_request.method == "POST" && !keepsAll);
    const bool keepsForm = !becomesGet && !(m_request.fields.isEmpty() && m_request.files.isEmpty());
    if (!statuses.contains(m_status) || target.isEmpty() || lessSafe || m_redirects == mostRedirects ||
        (keepsForm && !staysHere)) // the form may contain secrets
        return false;

    ++m_redirects;
    m_written = keepsAll && next.path() == m_request.url.path() ? m_request.url : QUrl();
    if (becomesGet) {
        m_request.method = "GET";
        m_request.fields.clear();
        m_request.files.clear();
    }
    if (!staysHere) {
        m_request.headers.removeIf([](const HttpRequest::Field &header) {
            return header.name.compare("Authorization", Qt::CaseInsensitive) == 0;
        });
    }
    startOver(next);
    return true;
}

// Queues the request again, for example after a redirect.
void HttpReply::startOver(const QUrl &target)
{
    hangUp();
    m_body.clear();
    if (m_file.isOpen())
        m_file.remove();
    // Keeps this alive, as the caller may have dropped the reply.
    const HttpReplyPtr self = shared_from_this();
    HttpClient::release(self);
    m_request.url = target;
    m_state = Waiting;
    HttpClient::enqueue(self);
}

void HttpReply::hangUp()
{
    m_lookup.reset();
    m_standstill.stop();
    m_upload.stop();
    for (const auto &attempt : std::exchange(m_attempts, {}))
        drop(attempt);
    m_reply = nullptr;
}

void HttpReply::close(State state, const QString &error)
{
    if (m_ended)
        return;
    // The written address counts again if https can't be reached, but not because of an invalid certificate.
    const bool isUnreachable = !m_connected && state != Aborted && !HttpClient::distrusts(m_request.url);
    if (isUnreachable && !m_written.isEmpty()) {
        HttpClient::setMovedToTls(m_written, false);
        if (m_redirects == 0) // no redirect has led here
            return startOver(std::exchange(m_written, {}));
    }
    hangUp();
    m_state = state;
    m_error = error;
    if (state != Finished)
        m_body.clear();
    if (m_file.isOpen())
        keepFile();
    m_ended = true;
    HttpClient::release(shared_from_this());
    Clock::wake(); // resume tasks that wait for this reply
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
        m_state = Aborted;
        m_error = QString::fromStdString(error.message());
        m_file.remove();
    }
}
