#pragma once

#include "storage/outbox/Outbox.h"

// Finds out whether others have deleted a record, or one that it belongs to (PartOf).
class Deletions {
public:
    explicit Deletions(Database &database) : m_database(database), m_outbox(database) {}

    // The classes of the records that a record of this class belongs to, directly or indirectly.
    static Database::Schemes owners(const RecordType &type);
    bool isDeletedByOthers(const DB_TableBase &record) const;

private:
    bool hasDeletedOwner(const DB_TableBase &record) const;
    bool isGone(const RecordType &type, const SqlValue &key) const;

    Database &m_database;
    Outbox m_outbox;
};
