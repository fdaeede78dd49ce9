#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Inventory_Check : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check, DB_TableBase_rsc)
    FIELD(int, stock_code, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(QString, remark);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
