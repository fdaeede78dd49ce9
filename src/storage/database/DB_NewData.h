#pragma once

#include "storage/schema/DB_TableBase.h"

// An outbox entry: a saved record that waits for the synchronisation. Both databases have an outbox.
struct DB_NewData : DB_TableBase {
    RECORD(DB_NewData, DB_TableBase)
    MARKERS(NoAutoSync{}, OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{});              // the record's UUID
    FIELD(QString, _Type, Indexed{"DB_NewData_row"}); // the name of its class
    FIELD(QString, Content);                          // the record as JSON
    FIELD(QString, Account); // the user who saved it; null in entries of earlier versions
    FIELD(QString, Subject); // ISubject::Subject at the time of saving, as others may delete the thing later
    FIELD(bool, Repeats);    // true if it is sent again, because others had overwritten it
    FIELD(QString, Key, Indexed{"DB_NewData_row"}); // the key of its row; empty or 0 for a new record

    static QString keyOf(const DB_TableBase &record); // the value of `Key`
    void SetRecord(const DB_TableBase &record);
    std::shared_ptr<DB_TableBase> Record(const RecordType &type) const { return RecordIn(Content, type); }

    // Reads a record from JSON in this form. Null if the text is empty or can't be read completely. Columns
    // that an earlier version of the app didn't have keep their value in `record`.
    static std::shared_ptr<DB_TableBase> RecordIn(const QString &content, const RecordType &type,
                                                  std::shared_ptr<DB_TableBase> record = nullptr);
};
