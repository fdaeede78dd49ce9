#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Inventory_Check_Pic : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check_Pic, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, stock_code, Indexed{});
    FIELD(int, equip_seq);
    FIELD(int, check_seq);
    FIELD(QString, file_name);
    FIELD(QString, file_ext);
    FIELD(QString, file_md5);
    FIELD(QString, remarks);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(QString, e_user);
    FIELD(int, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
