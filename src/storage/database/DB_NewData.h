#pragma once

#include "storage/schema/DB_TableBase.h"

// An entry of the outbox, which both databases have: a saved record that waits for the synchronisation.
struct DB_NewData : DB_TableBase {
    RECORD(DB_NewData, DB_TableBase)
    MARKERS(NoAutoSync{}, OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{}); // the record's UUID
    FIELD(QString, _Type);               // its class
    FIELD(QString, Content);             // the record as JSON
    FIELD(QString, Account);             // of who saved it; null in entries of earlier versions
    FIELD(bool, Repeats);                // what was sent, and was lost in the work of others

    void SetRecord(const RecordType &type, const void *record);
    std::shared_ptr<void> Record(const RecordType &type) const; // null if it can't be read whole
};
