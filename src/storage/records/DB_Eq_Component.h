#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The components that equipment of a category is made of.
struct DB_Eq_Component : DB_TableBase_rsc {
    RECORD(DB_Eq_Component, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EqComponent"}, IndexCheck{"id"}, EstimateSize{207});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(int, category); // DB_Eq_Category::seq
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
