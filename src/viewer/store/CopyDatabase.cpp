/*
 * Opens the database on demand, reopens it when the connection is due, and makes sure that the
 * tables exist at each opening. replace() only closes and deletes a damaged file, so the next
 * connection() creates the empty one.
 */
#include "viewer/store/CopyDatabase.h"

#include "core/tools/Debug2.h"
#include "storage/database/DamagedFile.h"

CopyDatabase::CopyDatabase(const QString &path, std::initializer_list<const RecordType *> tables)
    : m_path(path), m_tables(tables)
{
    // Opens the file at once, so that damage is already found and handled here.
    use([](const SQLiteConnection &) {});
}

SQLiteConnection &CopyDatabase::connection()
{
    if (m_connection && !m_connection->isDue())
        return *m_connection;
    m_connection.reset();
    auto opened = std::make_unique<SQLiteConnection>(m_path);
    opened->ExecuteScalar<int>("pragma synchronous = normal");
    opened->ExecuteScalar<int>(
        "pragma mmap_size = 0"); // memory-mapping is slower for look-ups of a few pages
    opened->prepareTables([&] {
        for (const RecordType *table : m_tables)
            opened->CreateTable(*table);
    });
    // Stored only after the tables were prepared, so an error before leaves no half-prepared
    // connection behind.
    m_connection = std::move(opened);
    return *m_connection;
}

void CopyDatabase::replace(const SQLiteException &error)
{
    // Rethrows the exception that use() is handling, so this may run only inside its catch block.
    if (!DamagedFile::isCauseOf(error))
        throw;
    Debug2::LogWarning(m_path + " is damaged");
    m_connection.reset();
    SQLiteConnection::remove(m_path);
    m_wasDamaged = true;
}
