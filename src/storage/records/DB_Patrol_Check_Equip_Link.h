#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A facility on the round of a patrol plan, with the form to fill in there.
struct DB_Patrol_Check_Equip_Link : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Equip_Link, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckEquipRecord"}, IndexCheck{"id"}, EstimateSize{300});

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_main_record_id, Indexed{}); // DB_Patrol_Check::id
    FIELD(QString, patrol_check_form_id);                   // DB_Patrol_Check_Form::id
    FIELD(int, equip_id, Indexed{});                        // DB_Facility::seq
    FIELD(QString, create_account);
    FIELD(QString, delete_account);
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at, NoUpload{});
    FIELD(DateTime, deleted_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QString Subject(Database &database) const; // the name of the facility
};
