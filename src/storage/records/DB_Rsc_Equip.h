#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DB_Rsc_Post.h"

// A facility in a repair report, with its condition.
struct DB_Rsc_Equip : DB_TableBase_rsc {
    RECORD(DB_Rsc_Equip, DB_TableBase_rsc)
    MARKERS(TableName{"RscEquip"}, IndexCheck{"id"}, EstimateSize{140}, IUploadPic::of<Self>(),
            ISubject::of<Self>("[[設備修繕]]"));

    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id, Indexed{}, OneRowFor{}, PartOf::of<DB_Rsc_Post>());
    FIELD(int, comid);
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(int, e_seq, Indexed{}, OneRowFor{}); // DB_Facility::seq
    FIELD_SET(int, e_condition, 1);
    FIELD_SET(QString, e_desc, "", Lines{});
    FIELD_SET(QString, e_pics, R"({"pic1":"","pic2":"","pic3":""})", Parts{}); // JSON: by slot
    FIELD_SET(QString, e_components, "[]", Parts{});                           // JSON: list of id and name
    FIELD(int, is_del);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;
    bool HasContent() const; // false if it only names the facility

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished() {}
};
