#pragma once

#include <QNetworkProxy>
#include <QUrl>

// The proxy through which this server is reached. Its host name is empty if there is none.
inline QNetworkProxy proxyOf(const QUrl &server)
{
    return QNetworkProxyFactory::proxyForQuery(QNetworkProxyQuery(server)).value(0);
}
