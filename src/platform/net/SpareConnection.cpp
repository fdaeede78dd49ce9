/*
 * Starts a TLS connection in the given session as soon as it is constructed, and tracks its age
 * and whether the handshake is done.
 */
#include "platform/net/SpareConnection.h"

#include "platform/net/BootTime.h"
#include "platform/net/Proxy.h"
#include "platform/net/TlsSessions.h"

#include <QNetworkAccessManager>

SpareConnection::SpareConnection(Session session, const QUrl &server)
    : m_session(std::move(session)), m_state(new State{secondsSinceBoot()})
{
    // The lambda shares the state instead of capturing `this`, so the object may go before the
    // session does. The age starts again here: opened at 10.0 and encrypted at 10.3, it is fresh
    // until 14.3.
    QObject::connect(m_session.get(), &QNetworkAccessManager::encrypted, m_session.get(),
                     [state = m_state] { *state = {secondsSinceBoot(), true}; });
    // Otherwise connectToHostEncrypted() looks for the proxy of another scheme.
    m_session->setProxy(proxyOf(server));
    m_session->connectToHostEncrypted(server.host(), quint16(server.port(443)),
                                      TlsSessions::configuration(server));
}

bool SpareConnection::isFresh() const
{
    constexpr double most = 4; // seconds
    return secondsSinceBoot() < m_state->since + most;
}
