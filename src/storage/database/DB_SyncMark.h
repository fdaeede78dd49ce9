#pragma once

#include "storage/schema/DB_TableBase.h"

// The time up to which all changes of a table have been downloaded. It is only updated after a complete
// download.
struct DB_SyncMark : DB_TableBase {
    RECORD(DB_SyncMark, DB_TableBase)

    FIELD(QString, Table, PrimaryKey{}); // the record class
    FIELD(DateTime, sync_time);
    FIELD(int, count);    // number of rows with this time
    FIELD(bool, KeysDue); // the keys must be compared, because the first download may have missed rows
};
