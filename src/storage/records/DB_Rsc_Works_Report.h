/*
 * Describes a daily journal as a row that belongs to its works and holds text and photo names,
 * together with the hooks that upload those photos.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DB_Rsc_Works.h"

// The journal of one day of works.
struct DB_Rsc_Works_Report : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works_Report, DB_TableBase_rsc)
    MARKERS(TableName{"RscWorksReport"}, IndexCheck{"id"}, EstimateSize{105}, IUploadPic::of<Self>(),
            ISubject::of<Self>("[[工作日誌]]"));

    FIELD(int, id, PrimaryKey{}, NoUploadOnEmpty{});
    // OneRowFor stands on wid and date together: the same works have other rows for other days.
    FIELD(int, wid, Indexed{}, OneRowFor{}, PartOf::of<DB_Rsc_Works>());
    FIELD(DateTime, date, OneRowFor{});
    FIELD(QString, log, Lines{});
    FIELD(QString, pics, Parts{}); // JSON: list of names
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    bool HasContent() const;
    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    // Deliberately empty: this type has nothing to do once a batch is finished.
    static void BatchFinished() {}
};
