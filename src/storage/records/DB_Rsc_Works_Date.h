#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Works_Date : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works_Date, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, rsc_id);
    FIELD(int, wid);
    FIELD(QString, belong);
    FIELD(int, assigned_company_id);
    FIELD(int, role);
    FIELD(DateTime, date);
    FIELD(DateTime, start_time);
    FIELD(DateTime, end_time);
    FIELD(DateTime, sync_time, Indexed{});
};
