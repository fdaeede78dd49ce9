#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_Log : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Log, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_equip_record_id);
    FIELD(QString, plan_time);
    FIELD(DateTime, date);
    FIELD(int, repair_status);
    FIELD(int, status, Indexed{});
    FIELD(QString, cause);
    FIELD(QString, answers);
    FIELD(QString, pics);
    FIELD(QString, real_patrol_check_name);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, deleted_at);
    FIELD(DateTime, sync_time, Indexed{});
};
