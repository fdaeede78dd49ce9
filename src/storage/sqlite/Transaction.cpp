/*
 * Opens a transaction, or a savepoint if the connection already has one open. Releasing a
 * savepoint keeps its changes only if the outer transaction commits too.
 */
#include "storage/sqlite/Transaction.h"

#include "storage/sqlite/SQLiteConnection.h"

Transaction::Transaction(SQLiteConnection &connection)
    : m_connection(connection), m_isPart(connection.inTransaction())
{
    // Savepoints share one name, and SQLite picks the latest, so nested ones must end in reverse
    // order.
    if (m_isPart)
        m_connection.Execute("savepoint part");
    else
        m_connection.BeginTransaction();
}

Transaction::~Transaction()
{
    if (!m_open)
        return;
    if (m_isPart)
        m_connection.rollBackPart();
    else
        m_connection.Rollback();
}

void Transaction::commit()
{
    if (m_isPart)
        m_connection.Execute("release part");
    else
        m_connection.Commit();
    // Comes last, so that the destructor still rolls back if the commit throws.
    m_open = false;
}
