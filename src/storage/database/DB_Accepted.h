#pragma once

#include "storage/schema/DB_TableBase.h"

// A new record that the server took. Until its row is here, its entry of the outbox stays readable and isn't
// sent again, unless it is saved with another content. The key is kept: a page may still have the record as
// it was before the server gave it one.
struct DB_Accepted : DB_TableBase {
    RECORD(DB_Accepted, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Table);               // the record class whose download brings the row
    FIELD(QString, Key);                 // of the row; empty or 0 if the server didn't tell
    FIELD(QString, Content);             // what was sent; null once the row is here
};
