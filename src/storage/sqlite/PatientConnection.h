#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// Commits don't wait for the disk while this object exists. For data that can be downloaded or made again: a
// power failure may undo the latest of these commits, but leaves no gaps, and later saves are safe.
//     PatientConnection(database.connection())->Execute(…);
// Create it before a Transaction, inside which it would have no effect. Never keep it across a co_await:
// meanwhile, the user may save something.
class PatientConnection {
public:
    explicit PatientConnection(SQLiteConnection &connection) : m_connection(connection)
    {
        m_connection.setSynchronous(false);
    }
    ~PatientConnection() { m_connection.setSynchronous(true); }
    Q_DISABLE_COPY_MOVE(PatientConnection)

    SQLiteConnection *operator->() const { return &m_connection; }

private:
    SQLiteConnection &m_connection;
};
