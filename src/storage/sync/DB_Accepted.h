#pragma once

#include "DB_TableBase.h"

// An entry of the outbox that the server took, but whose row isn't there yet. It stays readable and isn't
// sent again, unless it is saved with another content.
struct DB_Accepted : DB_TableBase {
    RECORD(DB_Accepted, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Table);               // the record class whose download brings the row
    FIELD(QString, Content);             // what was sent
};
