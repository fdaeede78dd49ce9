#pragma once

#include "Database.h"
#include "records/DB_NewData.h"

#include <QStringList>

// The outbox, as the synchronisation empties it.
class SyncOutbox {
public:
    explicit SyncOutbox(Database &database) : m_database(database) {}

    // What has to be sent of this class, by UUID, oldest first.
    QStringList waiting(const RecordType &type) const;
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // as it is now; null if it is gone

    // Changes a record as it is now, here and in its table.
    void edit(const QString &UUID, const RecordType &type, const std::function<void(void *record)> &change);

    // The server took this content; one that was saved since waits for its own turn. The record stays
    // readable until its row is in `table`.
    void accept(const DB_NewData &sent, const RecordType &table);
    void drop(const DB_NewData &sent); // the same for what never gets a row

    // All rows that the server made are in this table now.
    void settle(const RecordType &table);

private:
    Database &m_database;
};
