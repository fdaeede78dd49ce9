#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Inventory_Check_Record : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check_Record, DB_TableBase_rsc)
    FIELD(int, seq, PrimaryKey{});
    FIELD(int, stock_code, Indexed{"SI2"});
    FIELD(int, equip_seq, Indexed{"SI2"});
    FIELD(int, comid);
    FIELD(QString, remark);
    FIELD(DateTime, e_date);
    FIELD(QString, e_user, Indexed{"SI2"});
    FIELD(QString, is_del);
    FIELD(int, recheck);
    FIELD(QString, equip_check);
    FIELD(QString, odd);
    FIELD(DateTime, o_date);
    FIELD(int, oddtype);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, Indexed{});
    FIELD(QString, piclink);
};
