#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, sysname);
    FIELD(QString, item_name);
    FIELD(int, period_type);
    FIELD(int, period_times);
    FIELD(QString, week_days);
    FIELD(DateTime, start_date);
    FIELD(DateTime, end_date);
    FIELD(QString, remark);
    FIELD(QString, patrol_check_name);
    FIELD(QString, patrol_check_phone);
    FIELD(QString, create_account);
    FIELD(QString, edit_account);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, deleted_at);
    FIELD(DateTime, sync_time, Indexed{});
};
