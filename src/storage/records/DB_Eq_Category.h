#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// Equipment categories: classes (level 1) and their systems.
struct DB_Eq_Category : DB_TableBase_rsc {
    RECORD(DB_Eq_Category, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EqCategory"}, IndexCheck{"seq"}, EstimateSize{65});

    FIELD(int, seq, PrimaryKey{});
    FIELD(QString, name);
    FIELD(int, parent);
    FIELD(int, level);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
