#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Maintenance_Record : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Record, DB_TableBase_rsc)
    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, maintain, Indexed{"SI1"});
    FIELD(int, equip_seq, Indexed{"SI1"});
    FIELD(QString, remark);
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(DateTime, c_date, Indexed{});
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(QString, chkstat);
    FIELD(QString, cause);
    FIELD(int, repair_state);
    FIELD(QString, pics);
    FIELD(DateTime, sync_time, Indexed{});
};
