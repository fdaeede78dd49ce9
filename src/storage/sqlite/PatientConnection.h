#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// While it lives, commits don't wait for the disk: for what can be downloaded again. A dead battery may take
// the last ones back, but never one in the middle, and never what is saved after them.
class PatientConnection {
public:
    explicit PatientConnection(SQLiteConnection &connection) : m_connection(connection)
    {
        m_connection.setSynchronous(false);
    }
    ~PatientConnection() { m_connection.setSynchronous(true); }
    Q_DISABLE_COPY_MOVE(PatientConnection)

private:
    SQLiteConnection &m_connection;
};
