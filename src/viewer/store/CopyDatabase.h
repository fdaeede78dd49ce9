#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// A database of what the server has too: it doesn't wait for the disk, and a damaged one gives way to an
// empty one.
class CopyDatabase {
public:
    CopyDatabase(const QString &path, std::initializer_list<const RecordType *> tables);

    SQLiteConnection &connection();
    bool wasDamaged() const { return m_wasDamaged; }

    // Damage may show only now: then the work is done once more, with an empty database.
    template<class Work> auto use(const Work &work)
    {
        try {
            return work(connection());
        } catch (const SQLiteException &error) {
            replace(error);
        }
        return work(connection());
    }

private:
    void replace(const SQLiteException &error); // which goes on if it has another cause

    const QString m_path;
    const std::vector<const RecordType *> m_tables;
    std::unique_ptr<SQLiteConnection> m_connection;
    bool m_wasDamaged = false;
};
