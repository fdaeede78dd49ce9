#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Facility_Pic : DB_TableBase_rsc {
    RECORD(DB_Facility_Pic, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, equip_seq);
    FIELD(QString, pic_link);
    FIELD(int, pic_order);
    FIELD(QString, pic_name);
    FIELD(QString, pic_md5);
    FIELD(QString, pic_ext);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
