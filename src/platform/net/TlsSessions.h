#pragma once

#include <QSslConfiguration>
#include <QUrl>

// The last TLS session with each https server. The next connection resumes it, and the server needn't send
// its certificates again, which are larger than most responses.
class TlsSessions {
public:
    static QSslConfiguration configuration(const QUrl &server); // for the next connection
    static void keep(const QUrl &server, const QSslConfiguration &used);
    static void clear();
};
