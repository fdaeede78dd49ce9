#pragma once

#include "storage/sync/SyncSession.h"

#include <QSet>

// Compares the keys of a table with those at the server and deletes the rows that it no longer has.
class KeyCheck {
public:
    KeyCheck(SyncSession &session, const RecordType &type, int total) // that the server told of
        : m_session(session), m_type(type), m_total(total)
    {}

    // Both tell whether the server has others.
    TaskOf<bool> run();                          // raises a SyncFailure if it doesn't answer
    TaskOf<bool> dropAllBut(QSet<QString> keys); // where its keys are known

    TaskOf<QSet<QString>> ask();

private:
    SyncSession &m_session;
    const RecordType &m_type;
    const int m_total;
};
