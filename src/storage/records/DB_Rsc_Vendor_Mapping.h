#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Vendor_Mapping : DB_TableBase_rsc {
    RECORD(DB_Rsc_Vendor_Mapping, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id);
    FIELD(QString, ausername);
    FIELD(int, assigned_company_id);
    FIELD(int, role);
    FIELD(int, progress);
    FIELD(int, can_view);
    FIELD(int, validation);
    FIELD(DateTime, sync_time, Indexed{});
};
