#pragma once

#include "core/replies/J_ServerResponse.h"

#include <QStringList>

// A page of rows, or only the number of rows in the table.
struct J_DB_Sync_Down : Tovrin::J_ServerResponseBase {
    RECORD(J_DB_Sync_Down)
    FIELD(QStringList, columnNames); // for rows that are arrays
    FIELD(int, totalcount);
    FIELD(int, page);
    FIELD(int, limit);
    FIELD(boost::json::value, values); // the rows: objects, or arrays in the order of columnNames
};
