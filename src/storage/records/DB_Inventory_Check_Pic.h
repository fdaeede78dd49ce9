#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

// The photos of counts: see DB_Inventory_Check_Record.
struct DB_Inventory_Check_Pic : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check_Pic, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentCheckPic"}, IndexCheck{"id"}, EstimateSize{208},
            IUploadPic::of<Self>(), ICleanCache::of<Self>(), ISubject::of<Self>("[[照片]]"));

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, stock_code, Indexed{}); // DB_Inventory_Check::stock_code
    FIELD(int, equip_seq);             // DB_Facility::seq
    FIELD(int, check_seq);             // DB_Inventory_Check_Record::seq
    FIELD(QString, file_name);         // a local path until it is uploaded
    FIELD(QString, file_ext);
    FIELD(QString, file_md5);
    FIELD(QString, remarks);
    FIELD_SET(DateTime, c_date, DateTime::now());
    FIELD_SET(DateTime, e_date, DateTime::now());
    FIELD(QString, e_user);
    FIELD(int, is_del);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QString Address() const; // a local path until it is uploaded

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished();
    static void CleanCache();
};
