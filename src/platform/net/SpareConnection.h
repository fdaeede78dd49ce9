#pragma once

#include <QUrl>

#include <memory>

class QNetworkAccessManager;

// A connection to an https server that is opened before a request needs it, because that takes two or three
// round trips. A request that takes it earlier waits until it is open.
class SpareConnection {
public:
    using Session = std::shared_ptr<QNetworkAccessManager>;

    SpareConnection(Session session, const QUrl &server); // in a session of its own

    const Session &session() const { return m_session; }
    bool isOpen() const { return m_state->isOpen; }
    // False if a router may have forgotten it, or the server may be about to close it.
    bool isFresh() const;

private:
    struct State {
        double since; // when it was opened, or begun
        bool isOpen = false;
    };

    Session m_session;
    std::shared_ptr<State> m_state;
};
