#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_Form : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Form, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, sysname);
    FIELD(QString, title);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, deleted_at);
    FIELD(DateTime, sync_time, Indexed{});
};
