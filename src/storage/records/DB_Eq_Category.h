#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Eq_Category : DB_TableBase_rsc {
    RECORD(DB_Eq_Category, DB_TableBase_rsc)
    FIELD(int, seq, PrimaryKey{});
    FIELD(QString, name);
    FIELD(int, parent);
    FIELD(int, level);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, Indexed{});
};
