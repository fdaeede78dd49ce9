#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_File : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_File, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_main_record_id);
    FIELD(QString, file_name);
    FIELD(QString, show_name);
    FIELD(QString, file_size);
    FIELD(QString, file_path);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, sync_time, Indexed{});
};
