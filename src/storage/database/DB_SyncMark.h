#pragma once

#include "storage/schema/DB_TableBase.h"

// How much of a table was downloaded: everything that the server changed up to this time. There is none, or
// an older one, until a download is known to be complete.
struct DB_SyncMark : DB_TableBase {
    RECORD(DB_SyncMark, DB_TableBase)

    FIELD(QString, Table, PrimaryKey{}); // the record class
    FIELD(DateTime, sync_time);
    FIELD(int, count);    // of the rows with this time
    FIELD(bool, KeysDue); // others worked during the first download: a row may have slipped through it
};
