#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Works_Report : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works_Report, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, wid);
    FIELD(DateTime, date);
    FIELD(QString, log);
    FIELD(QString, pics);
    FIELD(DateTime, sync_time, Indexed{});
};
