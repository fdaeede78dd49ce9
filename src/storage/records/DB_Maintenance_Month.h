#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The months in which a maintenance schedule is due.
struct DB_Maintenance_Month : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Month, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\MaintainPeriodMonth"}, IndexCheck{"pseq"}, EstimateSize{122});

    FIELD(int, pseq, PrimaryKey{});
    FIELD(int, mseq, Indexed{}); // DB_Maintenance_Schedule::seq
    FIELD(int, comid);
    FIELD(QString, period);
    FIELD(int, m1); // 1: due in this month
    FIELD(int, m2);
    FIELD(int, m3);
    FIELD(int, m4);
    FIELD(int, m5);
    FIELD(int, m6);
    FIELD(int, m7);
    FIELD(int, m8);
    FIELD(int, m9);
    FIELD(int, m10);
    FIELD(int, m11);
    FIELD(int, m12);
    FIELD(DateTime, cdate, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
