#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/schema/SyncHooks.h"

// The count of one facility in a stocktaking.
struct DB_Inventory_Check_Record : DB_TableBase_rsc {
    RECORD(DB_Inventory_Check_Record, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentCheckSub"}, IndexCheck{"seq"}, EstimateSize{140},
            ILateUploadPic::of<Self, DB_Inventory_Check_Pic>(), IMoveResult::of<Self>(),
            IOvertaken::of<Self>(), ISubject::of<Self>("[[盤點]]"));

    CODES(equip_check_Enum, 待盤點 = 0, 盤點正常 = 1, 盤點異常_old = 2, 盤點異常 = 3, 已送修繕 = 4,
          已處分 = 9);

    struct equip_check_Box {
        equip_check_Enum Enum;
        IColorEnum Color() const;
    };

    FIELD(int, seq, PrimaryKey{}, NoListing{});
    FIELD(int, stock_code, NoListing{}, Indexed{"SI2"});           // DB_Inventory_Check::stock_code
    FIELD(int, equip_seq, NoListing{}, Indexed{"SI2"}, Indexed{}); // DB_Facility::seq
    FIELD(int, comid, NoListing{});
    FIELD(QString, remark, DisplayName{"[[盤點備註]]"});
    FIELD(DateTime, e_date);
    FIELD(QString, e_user, Indexed{"SI2"});
    FIELD(QString, is_del, NoListing{});
    FIELD(int, recheck);
    FIELD(QString, equip_check, DisplayName{"[[盤點狀態]]"}, ByStep{}); // equip_check_Enum as number
    FIELD(QString, odd, DisplayName{"[[異常狀態]]"});                   // what is wrong
    FIELD(DateTime, o_date);
    FIELD(int, oddtype);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, NoListing{}, NoUpload{}, Indexed{});
    FIELD(QString, piclink); // JSON: photos, uploaded after the server has assigned `seq`

    equip_check_Box equip_check_box() const; // unreadable states count as 待盤點
    void Set_equip_check_box(equip_check_Enum code) { equip_check = QString::number(int(code)); }

    QList<std::shared_ptr<DB_Inventory_Check_Pic>> GetPics() const;
    void AddPics(const QList<DB_Maintenance_Record::MainteanceImg> &photos); // an empty list changes nothing

    std::shared_ptr<DB_Inventory_Check_Record> Again() const; // an additional open count
    // If others have counted this facility too, turns this record into an additional count.
    bool MoveResult(const DB_Inventory_Check_Record *server_data, Database &database);
    bool Continues() const; // implements IMoveResult::Continues

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;

    // Implements IOvertaken for the step 送處分. It is no longer valid if another count of the facility has
    // already led to a disposal.
    QString Overtaken(const DB_Inventory_Check_Record *server_data, Database &database) const;
    bool IsLate(Database &database) const;

    // Queues the photos of a count after the server has assigned its key.
    bool LateUploadPic(const DB_Inventory_Check_Record &server_data, const DB_NewData &db_new_data,
                       Database &database) const;
};
