#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Facility_Maintenance_Link : DB_TableBase_rsc {
    RECORD(DB_Facility_Maintenance_Link, DB_TableBase_rsc)
    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid, Indexed{});
    FIELD(int, maintain_seq, Indexed{});
    FIELD(int, equip_seq, Indexed{});
    FIELD(QString, remark);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
