#pragma once

#include "TestDevice.h"
#include "practice/sync/ServerTables.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"

// The rows of a community that both the device's user and their colleagues change.
struct JointRows {
    int community;
    // Keys of rows in the module for repairs.
    QList<int> reports = {}, vendors = {}, lines = {}, works = {}, journals = {}, maintenance = {},
               counts = {}, facilities = {};
    QStringList rounds = {};
    QList<int> odd = {}; // counts with a problem: the facility may be disposed of
    // Keys of rows in asset management.
    QList<int> assets = {}, consumables = {}, stockCounts = {};

    // Adds the rows to the server. Their texts and their stock have already been changed several times.
    static JointRows make(ServerTables &tables, int community);

    // Changes a stock on the server, like another device, and returns the key of the log entry. `known` is
    // the stock that this device has downloaded, if it isn't the current one.
    static int book(ServerTables &tables, int consumable, int pieces, std::optional<int> known = {});

private:
    void addReports(ServerTables &tables);
    void addChecks(ServerTables &tables);
    void addStock(ServerTables &tables);

    // Returns a copy of the table's first row in the sample data, changed to this community.
    template<class Record> Record copy(ServerTables &tables) const
    {
        Record row = tables.all<Record>(27).value(0);
        row.comid = community;
        row.sync_time = {};
        return row;
    }
};

inline JointRows JointRows::make(ServerTables &tables, int community)
{
    JointRows rows{.community = community};
    for (const auto &facility : tables.all<DB_Facility>(community)) {
        if (facility.is_del != "1" && !facility.t_date.isSet() && rows.facilities.size() < 3)
            rows.facilities << facility.seq;
    }
    rows.addReports(tables);
    rows.addChecks(tables);
    rows.addStock(tables);
    return rows;
}

inline void JointRows::addReports(ServerTables &tables)
{
    using Status = DB_Rsc_Post::f_statusEnum;
    for (int i = 0; i < 2; ++i) {
        DB_Rsc_Post report;
        report.comid = community;
        report.company_id = 3;
        report.threadid = QString::number(community) + QString(11, QChar('a' + i));
        report.f_title = "report" + QString::number(i);
        report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
        report.Set_f_statusE(i == 0 ? Status::新件 : Status::執行);
        report.c_date = tables.now();
        reports << tables.add(report).id;
        DB_Rsc_Vendor_Mapping vendor;
        vendor.rsc_id = reports.last();
        vendor.assigned_company_id = 3;
        vendor.progress = int(DB_Rsc_Post::f_progressEnum::處理中);
        vendors << tables.add(vendor).id;
        DB_Rsc_Equip line;
        line.rsc_id = reports.last();
        line.comid = community;
        line.e_seq = facilities[i];
        line.e_desc = "漏水\n\n已通知住戶\n漏水";
        lines << tables.add(line).id;
        DB_Rsc_Works order;
        order.comid = community;
        order.rsc_id = reports.last();
        order.assigned_company_id = 3;
        works << tables.add(order).id;
    }
    DB_Rsc_Works_Report journal;
    journal.wid = works[0];
    journal.date = TestDevice::freeDay;
    journal.log = "上午:\n更換零件\n\n下午:\n更換零件\n";
    journals << tables.add(journal).id;
}

inline void JointRows::addChecks(ServerTables &tables)
{
    auto round = copy<DB_Patrol_Check_Log>(tables);
    round.date = TestDevice::freeDay;
    round.status = 0;
    round.pics = "[]";
    round.deleted_at = {};
    for (const char *id : {"round%1a", "round%1b"}) {
        round.id = QString(id).arg(community);
        rounds << tables.add(round).id;
    }
    auto count = copy<DB_Inventory_Check_Record>(tables);
    for (const int facility : facilities) {
        count.seq = 0;
        count.equip_seq = facility;
        count.Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::待盤點);
        count.e_user = count.remark = count.odd = QString();
        counts << tables.add(count).seq;
        count.seq = 0;
        count.Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::盤點異常);
        odd << tables.add(count).seq;
    }
    auto record = copy<DB_Maintenance_Record>(tables);
    record.seq = 0;
    maintenance << tables.add(record).seq;
}

inline void JointRows::addStock(ServerTables &tables)
{
    for (const auto &asset : tables.all<DB_Asset>(community).mid(0, 2))
        assets << asset.id;
    DB_Consumable_Inventory_Batch batch;
    batch.comid = community;
    batch.check_no = "SC202701-" + QString::number(community);
    batch.Set_e_status(DB_Consumable_Inventory_Batch::enum_Status::盤點中);
    tables.add(batch);
    for (const auto &consumable : tables.all<DB_Consumable>(community).mid(0, 2)) {
        consumables << consumable.id;
        // The stock had the same number before. The log entry of the second change was sent late, and the
        // first one was corrected afterwards.
        using Log = DB_Consumable_Inventory_Log;
        QList<int> changes;
        const auto change = [&](int pieces) {
            changes << book(tables, consumable.id, pieces);
            tables.show(); // later changes get a later time
        };
        for (const int pieces : {5, -2, 1})
            change(pieces);
        Log late = *tables.find<Log>(changes[1]);
        tables.remove<Log>(late.log_id);
        late.log_id = 0;
        late.sync_time = {};
        tables.add(late);
        change(-4);
        tables.change<Log>(changes[0], [](Log &first) { first.remark = "corrected"; });

        DB_Consumable_Inventory_Record count;
        count.comid = community;
        count.check_no = batch.check_no;
        count.prod_id = consumable.id;
        count.original_amount = consumable.inventory;
        count.Set_e_inv_status(DB_Consumable_Inventory_Record::enum_inv_status::未盤點);
        stockCounts << tables.add(count).id;
    }
}

inline int JointRows::book(ServerTables &tables, int consumable, int pieces, std::optional<int> known)
{
    using Log = DB_Consumable_Inventory_Log;
    Log change;
    change.prod_id = consumable;
    change.Set_e_change_id(pieces > 0 ? Log::enum_change_id::A : Log::enum_change_id::B);
    change.original_amount = known.value_or(tables.find<DB_Consumable>(consumable)->inventory);
    change.change_amount = std::abs(pieces);
    change.new_amount = change.original_amount + pieces;
    tables.change<DB_Consumable>(consumable, [&](DB_Consumable &row) {
        row.inventory = change.new_amount;
        change.comid = row.comid;
    });
    return tables.add(change).log_id;
}
