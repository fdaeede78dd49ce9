/*
 * Holds the head of a patrol form: its category and title. The questions are rows of their own
 * that carry this id, and the facilities on a round name the form by the same id, so several of
 * them can share one form.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A form that is filled in on patrol.
struct DB_Patrol_Check_Form : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Form, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckForm"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"}); // DB_Eq_Category::seq
    FIELD(QString, sysname);                   // DB_Eq_Category::seq
    FIELD(QString, title);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, deleted_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
