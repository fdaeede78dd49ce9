#pragma once

#include "storage/schema/DB_TableBase.h"

// A message to a user that unsent work of theirs can't be sent. It is kept until they have closed it.
struct DB_Notice : DB_TableBase {
    RECORD(DB_Notice, DB_TableBase)
    MARKERS(NoAutoSync{}, OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{});
    FIELD(QString, Account); // null for entries of earlier versions: everybody is told
    FIELD(QString, Text);    // empty for an entry that this version of the app can't read: nobody is told
    // DB_NewData::UUID2 of the entry that is blocked. Null if the work was discarded.
    FIELD(QString, Entry, Indexed{});
};
