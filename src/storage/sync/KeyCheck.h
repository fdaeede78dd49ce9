#pragma once

#include "storage/sync/SyncSession.h"

#include <QSet>

// Compares the keys of a table with those at the server and deletes the rows that it no longer has.
class KeyCheck {
public:
    KeyCheck(SyncSession &session, const RecordType &type, int total) // that the server told of
        : m_session(session), m_type(type), m_total(total)
    {}

    Task run(); // raises a SyncFailure if the server doesn't answer

    bool lacksRows = false; // the server has others

private:
    Task ask(QSet<QString> *keys);

    SyncSession &m_session;
    const RecordType &m_type;
    const int m_total;
};
