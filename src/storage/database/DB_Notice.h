#pragma once

#include "storage/schema/DB_TableBase.h"

// A message to a user that unsent work of theirs can't be sent. It is kept until they have closed it, or
// while its entry is blocked.
struct DB_Notice : DB_TableBase {
    RECORD(DB_Notice, DB_TableBase)
    MARKERS(NoAutoSync{}, OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{});
    FIELD(QString, Account); // null for entries of earlier versions: everybody is told
    FIELD(QString, Text);
    // DB_NewData::UUID2 of the entry that is blocked. Null if the work was discarded.
    FIELD(QString, Entry, Indexed{});
    FIELD(bool, LacksRight); // it is blocked because its author has no right to this community or module
    FIELD(bool, IsRefused);  // it is blocked because the server refuses what it contains
    FIELD(QString, Reason);  // why it does, as it said the last time. Never translate or log this text.
};
