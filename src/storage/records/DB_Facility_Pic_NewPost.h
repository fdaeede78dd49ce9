#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Facility_Pic_NewPost : DB_TableBase_rsc {
    RECORD(DB_Facility_Pic_NewPost, DB_TableBase_rsc)
    MARKERS(NoAutoSync{});
    FIELD(QString, seq);
    FIELD(QString, comid);
    FIELD(QString, ausername);
    FIELD(QString, act);
    FIELD(QString, I);
    FIELD(QByteArray, upload_img);
};
