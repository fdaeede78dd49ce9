#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

// One maintenance of one facility.
struct DB_Maintenance_Record : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Record, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\MaintainLogRecord"}, IndexCheck{"seq"}, EstimateSize{191},
            IUploadPic::of<Self>(), ISubject::of<Self>("[[養護]]"));

    struct MainteanceImg {
        RECORD(MainteanceImg)
        FIELD(QString, remark);
        FIELD(QString, name); // a path on this device until it is uploaded

        QString GetRemotePath() const; // a local path until the photo is uploaded
        QString GetRemotePath_Thumb() const { return GetRemotePath(); }
    };

    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid, DisplayName{"[[CompanyName]]"});
    FIELD(int, maintain, Indexed{"SI1"}, Indexed{"done"});             // DB_Maintenance_Schedule::seq
    FIELD(int, equip_seq, Indexed{"SI1"}, Indexed{"done"}, Indexed{}); // DB_Facility::seq
    FIELD(QString, remark);
    FIELD(DateTime, e_date, NoListing{});
    FIELD(DateTime, d_date, NoListing{});
    FIELD(DateTime, c_date, Indexed{}, Indexed{"done"});
    FIELD(QString, e_user);
    FIELD(QString, is_del, Indexed{"done"});
    FIELD(QString, chkstat);  // "1": normal
    FIELD(QString, cause);    // what is wrong, as text
    FIELD(int, repair_state); // 1: in a repair report, 2: repaired
    FIELD(QString, pics);     // JSON: list of MainteanceImg
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    // Records that were created on this device have no is_del yet.
    static inline const QString Live = "ifnull(is_del, '') in ('', '0')";
    bool isLive() const { return is_del.isEmpty() || is_del == "0"; }
    bool isNormal() const { return chkstat == "1"; }
    bool isOpenFinding() const { return isLive() && !isNormal() && repair_state < 2; }

    QList<MainteanceImg> GetPics() const;
    void SetPics(const QList<MainteanceImg> &photos); // those without a name are left out

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished() {}
};
