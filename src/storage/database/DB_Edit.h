#pragma once

#include "storage/schema/DB_TableBase.h"

// What an entry of the outbox changed of a row that is IShared. The other columns follow the server's row.
struct DB_Edit : DB_TableBase {
    RECORD(DB_Edit, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Columns);             // their names, one a line
};
