#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The disposal of a facility, with its sign-off.
struct DB_Facility_Scrap : DB_TableBase_rsc {
    RECORD(DB_Facility_Scrap, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentScrap"}, IndexCheck{"id"}, EstimateSize{1024});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid, NoListing{});
    FIELD(DateTime, c_date);
    FIELD(QString, e_user);
    FIELD(int, eq_seq); // DB_Facility::seq
    FIELD(QString, eq_class);
    FIELD(QString, eq_system);
    FIELD(QString, eq_name);
    FIELD(QString, eq_spec);
    FIELD(QString, t_method);
    FIELD(DateTime, t_date);
    FIELD(QString, t_pics);
    FIELD(QString, sign_ticket);
    FIELD(QString, sign_url);
    FIELD(QString, sign_remark);
    FIELD(int, repurchase);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
