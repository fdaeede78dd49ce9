#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// A database whose content can be downloaded again. It therefore doesn't wait for the disk, and a damaged
// file is replaced by an empty one.
class CopyDatabase {
public:
    CopyDatabase(const QString &path, std::initializer_list<const RecordType *> tables);

    SQLiteConnection &connection();
    bool wasDamaged() const { return m_wasDamaged; }

    // Runs `work`. If the database turns out to be damaged, runs it again with an empty one.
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
    void replace(const SQLiteException &error); // rethrows the error if the database isn't damaged

    const QString m_path;
    const std::vector<const RecordType *> m_tables;
    std::unique_ptr<SQLiteConnection> m_connection;
    bool m_wasDamaged = false;
};
