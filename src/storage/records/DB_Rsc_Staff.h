#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// Staff members. Older works refer to their leaders here.
struct DB_Rsc_Staff : DB_TableBase_rsc {
    RECORD(DB_Rsc_Staff, DB_TableBase_rsc)
    MARKERS(TableName{"Staff"}, IndexCheck{"id"}, EstimateSize{120});

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, name);
    FIELD(int, dptm_id); // department
    FIELD(QString, job_title);
    FIELD(int, gender);
    FIELD(QString, phone);
    FIELD(QString, email);
    FIELD(QString, avatar);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    static std::shared_ptr<DB_Rsc_Staff> FindById(int id); // an empty one if there is none
};
