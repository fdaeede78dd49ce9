#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Comm_Vendor_Category : DB_TableBase_rsc {
    RECORD(DB_Comm_Vendor_Category, DB_TableBase_rsc)
    FIELD(int, sno, PrimaryKey{});
    FIELD(int, vid);
    FIELD(QString, ausername);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, sysname);
    FIELD(DateTime, sync_time, Indexed{});
};
