#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The vendors that are responsible for a class and system of equipment.
struct DB_Comm_Vendor_Category : DB_TableBase_rsc {
    RECORD(DB_Comm_Vendor_Category, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\CommVendorCategory"}, IndexCheck{"sno"}, EstimateSize{64});

    FIELD(int, sno, PrimaryKey{});
    FIELD(int, vid); // vendor
    FIELD(QString, ausername);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, sysname);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
