#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Staff : DB_TableBase_rsc {
    RECORD(DB_Rsc_Staff, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, name);
    FIELD(int, dptm_id);
    FIELD(QString, job_title);
    FIELD(int, gender);
    FIELD(QString, phone);
    FIELD(QString, email);
    FIELD(QString, avatar);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, Indexed{});
};
