#pragma once

#include "storage/schema/DB_TableBase.h"

// A record that the server has accepted, while its row hasn't been downloaded. Until then, the outbox entry
// of a new record stays readable, and is only sent again if it is saved with other content, or if others have
// overwritten it. The key of a new record is kept permanently, because a page may still show the record
// without it. For an edit, the outbox entry is deleted immediately, and only this row remains until the next
// download.
struct DB_Accepted : DB_TableBase {
    RECORD(DB_Accepted, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2, with the prefix "edit:" for edits
    FIELD(QString, Table);               // the class of the downloaded row
    FIELD(QString, Key);                 // the key of the row; empty or 0 if unknown
    FIELD(QString, Content);             // what was sent; null after the row has been downloaded
    FIELD(QString, Before);              // for edits: DB_Edit::Before
    FIELD(QString, Account);             // for edits: DB_NewData::Account
};
