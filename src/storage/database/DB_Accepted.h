#pragma once

#include "storage/schema/DB_TableBase.h"

// What the server took, until its row is here. The entry of a new record stays readable as long, and isn't
// sent again unless it is saved with another content. Its key is kept for ever: a page may still have the
// record as it was before the server gave it one. Of an edit this is all that is left.
struct DB_Accepted : DB_TableBase {
    RECORD(DB_Accepted, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2, behind "edit:" if it changed a row
    FIELD(QString, Table);               // the record class whose download brings the row
    FIELD(QString, Key);                 // of the row; empty or 0 if the server didn't tell
    FIELD(QString, Content);             // what was sent; null once the row is here
    FIELD(QString, Before);              // of an edit: DB_Edit::Before
    FIELD(QString, Account);             // of an edit: DB_NewData::Account
};
