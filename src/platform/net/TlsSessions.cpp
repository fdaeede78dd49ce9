/*
 * Remembers a session ticket for each server until the certificate seen with it expires, and puts
 * it into the configuration for the next connection.
 */
#include "platform/net/TlsSessions.h"

#include <QDateTime>
#include <QHash>
#include <QSslCertificate>

namespace {

struct TlsSession {
    QByteArray ticket;
    QDateTime expires;
};

QHash<QString, TlsSession> s_tlsSessions; // by host and port

} // namespace

QSslConfiguration TlsSessions::configuration(const QUrl &server)
{
    QSslConfiguration next = QSslConfiguration::defaultConfiguration();
    // Qt disables this by default, and sessionTicket() would then stay empty in keep().
    next.setSslOption(QSsl::SslOptionDisableSessionPersistence, false);
    // Qt doesn't check the certificate of a resumed session again.
    const TlsSession session = s_tlsSessions.value(server.authority());
    // A server without an entry gets an invalid date, which Qt orders before valid ones, so no
    // ticket is set.
    if (QDateTime::currentDateTimeUtc() < session.expires)
        next.setSessionTicket(session.ticket);
    return next;
}

void TlsSessions::keep(const QUrl &server, const QSslConfiguration &used)
{
    s_tlsSessions[server.authority()] = {used.sessionTicket(), used.peerCertificate().expiryDate()};
}

void TlsSessions::clear() { s_tlsSessions.clear(); }
