#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_Equip_Link : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Equip_Link, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_main_record_id);
    FIELD(QString, patrol_check_form_id);
    FIELD(int, equip_id);
    FIELD(QString, create_account);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, deleted_at);
    FIELD(DateTime, sync_time, Indexed{});
};
