#pragma once

#include "DB_TableBase_rsc.h"

// A question of a patrol form.
struct DB_Patrol_Check_Form_Content : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Form_Content, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckFormContent"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_form_id); // DB_Patrol_Check_Form::id
    FIELD(int, type);                     // InputStyle::InputType
    FIELD(QString, topic);
    FIELD(QString, extra); // JSON: InputStyle::mExtra
    FIELD(int, order_by);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
