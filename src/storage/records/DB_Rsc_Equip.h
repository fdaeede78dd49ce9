#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Equip : DB_TableBase_rsc {
    RECORD(DB_Rsc_Equip, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id, Indexed{});
    FIELD(int, comid);
    FIELD(DateTime, c_date);
    FIELD(int, e_seq, Indexed{});
    FIELD(int, e_condition);
    FIELD(QString, e_desc);
    FIELD(QString, e_pics);
    FIELD(QString, e_components);
    FIELD(int, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
