#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_Answer_Log : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Answer_Log, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_form_id);
    FIELD(QString, patrol_check_form_content_id);
    FIELD(QString, patrol_check_log_id);
    FIELD(QString, answer);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, sync_time, Indexed{});
};
