#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Maintenance_Month : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Month, DB_TableBase_rsc)
    FIELD(int, pseq, PrimaryKey{});
    FIELD(int, mseq, Indexed{});
    FIELD(int, comid);
    FIELD(QString, period);
    FIELD(int, m1);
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
    FIELD(DateTime, cdate);
    FIELD(DateTime, sync_time, Indexed{});
};
