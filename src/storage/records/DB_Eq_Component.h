#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Eq_Component : DB_TableBase_rsc {
    RECORD(DB_Eq_Component, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(int, category);
    FIELD(DateTime, sync_time, Indexed{});
};
