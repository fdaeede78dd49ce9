#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

// What holds for the whole building, a row for each fact.
struct DB_v2Setting : TableMarkers {
    RECORD(DB_v2Setting)
    FIELD(QString, name, PrimaryKey{});
    FIELD(QString, value);
};
