#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Works : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, rsc_id);
    FIELD(QString, belong);
    FIELD(int, assigned_company_id);
    FIELD(int, role);
    FIELD(QString, leader);
    FIELD(QString, workers);
    FIELD(int, version);
    FIELD(QString, remark);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, Indexed{});
};
