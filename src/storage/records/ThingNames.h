#pragma once

#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/SqlValue.h"

class Database;

// The names of the things that records belong to, such as facilities and reports, for messages. A form or
// page may still show a thing that others have deleted, so names stay known after the rows were removed from
// this device, as long as the database is in use.
class ThingNames {
public:
    // Empty if it is unknown.
    static QString of(Database &database, const RecordType &type, const SqlValue &key);
    template<class Record> static QString of(Database &database, const SqlValue &key)
    {
        return of(database, recordType<Record>(), key);
    }
    static void keep(Database &database, const RecordType &type, const SqlValue &key); // before its removal
};
