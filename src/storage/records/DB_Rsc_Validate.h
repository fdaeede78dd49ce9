#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Validate : DB_TableBase_rsc {
    RECORD(DB_Rsc_Validate, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id);
    FIELD(QString, belong);
    FIELD(int, assigned_company_id);
    FIELD(QString, vendor_name);
    FIELD(int, role);
    FIELD(DateTime, c_date);
    FIELD(DateTime, v_date);
    FIELD(int, result);
    FIELD(QString, desc);
    FIELD(QString, sign);
    FIELD(QString, photo);
    FIELD(int, v_count);
    FIELD(DateTime, sync_time, Indexed{});
    FIELD(int, is_diy);
};
