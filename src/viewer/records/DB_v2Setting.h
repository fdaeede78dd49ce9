#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

// A setting that applies to the whole building.
struct DB_v2Setting : TableMarkers {
    RECORD(DB_v2Setting)
    FIELD(QString, name, PrimaryKey{});
    FIELD(QString, value);
};
