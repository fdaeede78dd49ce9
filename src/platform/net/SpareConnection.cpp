#include "platform/net/SpareConnection.h"

#include <QNetworkAccessManager>
#include <QNetworkProxy>
#include <QSslConfiguration>

#include <ctime>

// Unlike QElapsedTimer, it also counts the time that the device has slept.
static double secondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

SpareConnection::SpareConnection(Session session, const QUrl &server)
    : m_session(std::move(session)), m_since(std::make_shared<double>(secondsSinceBoot()))
{
    QObject::connect(m_session.get(), &QNetworkAccessManager::encrypted, m_session.get(),
                     [since = m_since] { *since = secondsSinceBoot(); });
    // Otherwise connectToHostEncrypted() looks for the proxy of another scheme.
    m_session->setProxy(QNetworkProxyFactory::proxyForQuery(QNetworkProxyQuery(server)).value(0));
    m_session->connectToHostEncrypted(server.host(), quint16(server.port(443)));
}

bool SpareConnection::isFresh() const
{
    constexpr double most = 4; // seconds
    return secondsSinceBoot() < *m_since + most;
}
