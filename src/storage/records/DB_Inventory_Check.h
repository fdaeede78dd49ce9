#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A stocktaking of facilities.
struct DB_Inventory_Check : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentCheck"}, IndexCheck{"stock_code"}, EstimateSize{113});

    FIELD(int, stock_code, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(QString, remark);
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    static std::shared_ptr<DB_Inventory_Check> Latest(); // null if there is none
    bool hasEnded() const { return e_date > c_date; }
};
