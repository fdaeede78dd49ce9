#pragma once

#include "storage/sync/SyncSession.h"

#include <QSet>

// Compares the keys of a table with the server's, and deletes rows that the server no longer has.
class KeyCheck {
public:
    KeyCheck(SyncSession &session, const RecordType &type, int total) // `total`: the server's number of rows
        : m_session(session), m_type(type), m_total(total)
    {}

    // run() and dropAllBut() return true if the server has rows that are missing here.
    TaskOf<bool> run(); // throws a SyncFailure if the response is invalid, and a SyncEnd if there is none
    TaskOf<bool> dropAllBut(QSet<QString> keys); // like run(), if the server's keys are known already

    TaskOf<QSet<QString>> ask();

private:
    SyncSession &m_session;
    const RecordType &m_type;
    const int m_total;
};
