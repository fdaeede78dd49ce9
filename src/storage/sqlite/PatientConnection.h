#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// Commits don't wait for the disk while this object exists. For data that can be downloaded again: a power
// failure may undo the latest of these commits, but leaves no gaps, and later saves are safe.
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
