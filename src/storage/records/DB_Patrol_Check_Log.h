#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

struct DB_Patrol_Check;

// The result of one facility on one patrol.
struct DB_Patrol_Check_Log : DB_TableBase_rsc {
    RECORD(DB_Patrol_Check_Log, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\PatrolCheckLog"}, IndexCheck{"id"}, EstimateSize{300}, IUploadPic::of<Self>(),
            IMoveResult::of<Self>(), ISubject::of<Self>("[[巡檢]]"));

    struct PatrolImg {
        RECORD(PatrolImg)
        FIELD(QString, remark);
        FIELD(QString, name); // a path on this device until it is uploaded

        QString GetRemotePath() const; // a local path until the photo is uploaded
        QString GetRemotePath_Thumb() const { return GetRemotePath(); }
    };

    FIELD(QString, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, patrol_check_equip_record_id, Indexed{}); // DB_Patrol_Check_Equip_Link::id
    FIELD(QString, plan_time);                               // "HH:mm:ss"
    FIELD(DateTime, date, Indexed{});
    FIELD(int, repair_status);              // 0: not in a repair report yet
    FIELD(int, status, Indexed{});          // -1: something is wrong
    FIELD(QString, cause);                  // what is wrong, as text
    FIELD(QString, answers);                // JSON
    FIELD(QString, pics);                   // JSON: list of PatrolImg
    FIELD(QString, real_patrol_check_name); // account of the person on patrol
    FIELD(DateTime, created_at, NoUpload{});
    FIELD(DateTime, updated_at);
    FIELD(DateTime, deleted_at, NoUpload{});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QList<PatrolImg> GetPics() const;
    void SetPics(const QList<PatrolImg> &photos); // those without a name are left out

    std::shared_ptr<DB_Patrol_Check> Patrol_Check() const; // null if the facility was removed from the plan

    // Another result of the same plan, facility and day that is still open, or null.
    std::shared_ptr<DB_Patrol_Check_Log> OpenRound(Database &database) const;
    // If others have also saved a result in this row, moves this one to OpenRound(), or to a new row if there
    // is none. If others have deleted the row, only moves it to OpenRound().
    bool MoveResult(const DB_Patrol_Check_Log *server_data, Database &database);

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    TaskOf<bool> UploadPic(SyncSession &session, const DB_NewData *db_new_data);
    static void BatchFinished() {}
};
