#pragma once

#include "core/replies/J_ServerResponse.h"

#include <QStringList>

// A page of a table, or only its number of rows.
struct J_DB_Sync_Down : Tovrin::J_ServerResponseBase {
    RECORD(J_DB_Sync_Down)
    FIELD(QStringList, columnNames); // of rows that come as arrays
    FIELD(int, totalcount);
    FIELD(int, page);
    FIELD(int, limit);
    FIELD(boost::json::value, values); // an array of rows: objects, or arrays in the order of the names
};
