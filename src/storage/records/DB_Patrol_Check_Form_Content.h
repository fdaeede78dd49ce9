#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Patrol_Check_Form_Content : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Form_Content, DB_TableBase_rsc)
    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_form_id);
    FIELD(int, type);
    FIELD(QString, topic);
    FIELD(QString, extra);
    FIELD(int, order_by);
    FIELD(DateTime, created_at);
    FIELD(DateTime, updated_at);
    FIELD(DateTime, sync_time, Indexed{});
};
