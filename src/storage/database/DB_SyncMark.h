#pragma once

#include "storage/schema/DB_TableBase.h"

// The time up to which all changes of a table have been downloaded. If it is unset, the table is downloaded
// completely. Tables without a mark have never been downloaded. While `KeysDue` is set, some rows may still
// be missing.
struct DB_SyncMark : DB_TableBase {
    RECORD(DB_SyncMark, DB_TableBase)

    // Servers may date a change up to this many seconds too early, for example because their clocks differ.
    // They also can't tell two changes within a second apart.
    static constexpr int Lateness = 60;

    FIELD(QString, Table, PrimaryKey{}); // the record class
    FIELD(DateTime, sync_time);
    FIELD(int, count);    // number of rows that were changed at this time
    FIELD(bool, KeysDue); // the next synchronisation must compare the keys with the server's
    // When `sync_time` or `count` last changed, by this device's clock. Unset if no late changes are
    // expected.
    FIELD(DateTime, Changed);
};
