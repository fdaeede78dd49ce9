#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A facility that a maintenance schedule covers.
struct DB_Facility_Maintenance_Link : DB_TableBase_rsc {
    RECORD(DB_Facility_Maintenance_Link, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipMaintainRecord"}, IndexCheck{"seq"}, EstimateSize{106});

    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid, Indexed{});
    FIELD(int, maintain_seq, Indexed{}, Indexed{"linked"}); // DB_Maintenance_Schedule::seq
    FIELD(int, equip_seq, Indexed{}, Indexed{"linked"});    // DB_Facility::seq
    FIELD(QString, remark);
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del, Indexed{"linked"});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
