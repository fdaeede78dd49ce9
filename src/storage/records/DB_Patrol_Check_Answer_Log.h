/*
 * Stores one answer to one question as text. Three ids place it: the form, the question in that
 * form, and the result of the facility during whose check it was given. The row doesn't repeat the
 * question, so showing it takes the question's own row.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// An answer given on patrol.
struct DB_Patrol_Check_Answer_Log : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Answer_Log, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckAnswerLog"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_form_id);         // DB_Patrol_Check_Form::id
    FIELD(QString, patrol_check_form_content_id); // DB_Patrol_Check_Form_Content::id
    FIELD(QString, patrol_check_log_id);          // DB_Patrol_Check_Log::id
    FIELD(QString, answer);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
