/*
 * Holds the master row of a patrol plan: its category, its timing and who created, edited or
 * deleted it. The facilities and files are not in this row; their own tables point back to its id,
 * and Patrol_Check_Files() reads the files from there.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// Enough for the shared_ptr in the return type below. Code that uses the files themselves must
// include their header.
struct DB_Patrol_Check_File;

// A patrol plan: a round of facilities to check on certain days.
struct DB_Patrol_Check : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckMainRecord"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    // "class" is a C++ keyword, so the member needs another name than the JSON key.
    FIELD(QString, _class, JsonName{"class"}); // DB_Eq_Category::seq
    FIELD(QString, sysname);                   // DB_Eq_Category::seq
    FIELD(QString, item_name);
    FIELD(int, period_type);
    FIELD(int, period_times);
    FIELD(QString, week_days);
    FIELD(DateTime, start_date);
    FIELD(DateTime, end_date);
    FIELD(QString, remark);
    FIELD(QString, patrol_check_name); // the person on patrol
    FIELD(QString, patrol_check_phone);
    FIELD(QString, create_account);
    FIELD(QString, edit_account);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, deleted_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QList<std::shared_ptr<DB_Patrol_Check_File>> Patrol_Check_Files() const;
};
