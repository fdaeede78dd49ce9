#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncSteps.h"

// The journal of one day of works.
struct DB_Rsc_Works_Report : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works_Report, DB_TableBase_rsc)
    MARKERS(TableName{"RscWorksReport"}, IndexCheck{"id"}, EstimateSize{105}, IUploadPic::of<Self>());

    FIELD(int, id, PrimaryKey{}, NoUploadOnEmpty{});
    FIELD(int, wid, Indexed{}, OneRowFor{}); // DB_Rsc_Works::id
    FIELD(DateTime, date, OneRowFor{});
    FIELD(QString, log, Lines{});
    FIELD(QString, pics, Parts{}); // JSON: list of names
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    bool HasContent() const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished() {}
};
