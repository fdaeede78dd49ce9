/*
 * Describes one file attached to a patrol plan; the content itself is not in the row. Many rows
 * may share a plan id, which is indexed because the plan looks up its files by it.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The files of a patrol plan.
struct DB_Patrol_Check_File : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_File, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckFileRecord"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_main_record_id, Indexed{}); // DB_Patrol_Check::id
    FIELD(QString, file_name);
    FIELD(QString, show_name);
    // Text, so convert it before comparing sizes: as text, "9" is greater than "10".
    FIELD(QString, file_size);
    FIELD(QString, file_path);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
