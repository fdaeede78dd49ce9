#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// Parameters of this device by name. "ver" contains the name of the last migration.
struct LO_Param : DB_TableBase_rsc {
    RECORD(LO_Param, DB_TableBase_rsc)
    MARKERS(LocalTable{});

    FIELD(QString, pk, PrimaryKey{});
    FIELD(QString, value);
};
